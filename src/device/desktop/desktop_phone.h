/*
 * Describes the desktop as a phone. Public fields hold most answers and can be changed from
 * outside, while the screens shown are remembered so that later calls can replace or remove them.
 */
#pragma once

#include "device/desktop/stand_in.h"
#include "device/phone.h"
#include "engine/core/component.h"

namespace device {

class DesktopPhone : public StandIn<DesktopPhone, Phone>
{
public:
    DesktopPhone();

    std::string model = "Desktop", id, language, region = "US";
    // Reaches reports this, or None on an attended desktop without a network.
    Network network = Network::Local;

    std::string AppVersion() const override;
    std::string Model() const override { return model; }
    std::string Id() const override { return id; }
    std::string SystemLanguage() const override { return language; }
    std::string Region() const override { return region; }
    Network Reaches() const override;

    void ShowToast(std::string_view text) override;
    void ShowLoading() override;
    void HideLoading() override;
    void AskForReview() override { Note("AskForReview"); }

private:
    engine::Ref<engine::Object> m_toast, m_loading;
};

} // namespace device
