/*
 * Welcomes a new member with a panel made for the club. OnOpen picks the template by level,
 * creates a panel under the dialog and gives it the action that closes the dialog; OnClose ends
 * the panel.
 */
#include "game/shop/vip/screens/vip_subscribe_success_dialog.h"

#include "engine/assets/assets.h"
#include "engine/assets/template.h"

namespace NerioGame {

REGISTER_TYPE(VipSubscribeSuccessDialog);

// Only the pictures of one club are loaded.
static std::string_view PanelOf(VipLevel level)
{
    switch (level) {
    case VipLevel::Sliver: return "Forms/SilverClubWelcome";
    case VipLevel::Gold: return "Forms/GoldClubWelcome";
    default: return "Forms/CrownClubWelcome";
    }
}

void VipSubscribeSuccessDialog::ReadAhead(VipLevel level)
{
    // Only a head start: OnOpen loads the same template itself, so a load that yields nothing is
    // passed over here.
    if (auto panel = Assets::Load<Template>(PanelOf(level))) Assets::ReadAhead(*panel);
}

void VipSubscribeSuccessDialog::OnOpen(const Any& userData)
{
    auto level = userData.As<VipLevelData>();
    panel = Assets::Load<Template>(PanelOf(level.vipLevel))->Instantiate<VipSubscribeSuccessPanel>(Owner());
    panel->Owner().SetName("panel");
    panel->Open(level, Bind(this, [this] { Close(); }));
    BaseDialog::OnOpen(userData);
}

void VipSubscribeSuccessDialog::OnClose(bool isShutdown, const Any& userData)
{
    // End pays the debt and destroys the panel, and the next opening builds a new one; on shutdown
    // End is not called.
    if (panel && !isShutdown) panel->End();
    BaseDialog::OnClose(isShutdown, userData);
}

} // namespace NerioGame
