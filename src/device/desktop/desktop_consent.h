#pragma once

#include <optional>

#include "device/consent.h"
#include "device/desktop/stand_in.h"

namespace device {

class DesktopConsent : public StandIn<DesktopConsent, Consent>
{
public:
    std::optional<bool> areOptionsRequired; // otherwise the region says so
    Answers<std::string> answers;           // in the player's place: an error, or empty for "yes"

    void Start(engine::Action<> onAccepted) override;
    bool AreOptionsRequired() const override;
    void ShowOptions(engine::Action<const std::string&> onDismissed) override;

private:
    void Ask(engine::Action<const std::string&> done);

    engine::Action<> m_onAccepted;
};

} // namespace device
