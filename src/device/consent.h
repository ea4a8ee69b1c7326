#pragma once

#include <string>

#include "device/service.h"

namespace device {

// What the player allows to be done with their data. Some regions require that the game asks.
class Consent : public Service<Consent>
{
public:
    static std::unique_ptr<Consent> ForDesktop();

    virtual void Start(engine::Action<> onAccepted) = 0; // shows the question, unless it was answered or isn't required
    virtual bool AreOptionsRequired() const = 0;
    virtual void ShowOptions(engine::Action<const std::string&> onDismissed) = 0; // with an error, or empty
};

} // namespace device
