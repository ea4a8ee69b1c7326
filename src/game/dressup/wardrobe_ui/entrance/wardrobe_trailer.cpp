/*
 * Handles the two ways out of the invitation: accepting closes it, starts the guide and enters the
 * wardrobe, while declining only closes it. When WardrobeButton() holds, both ways fly to the
 * button first and hand over their last step as a callback.
 */
#include "game/dressup/wardrobe_ui/entrance/wardrobe_trailer.h"

#include "engine/io/preferences.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe_ui/entrance/wardrobe_button.h"
#include "game/framework/proxy_manager.h"
#include "game/player/wardrobe_one_proxy.h"
#include "game/services/analytics/wardrobe_events.h"
#include "game/ui/guides/new_player_guide_ui.h"

namespace NerioGame {

REGISTER_TYPE(WardrobeTrailer);

void WardrobeTrailer::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    constexpr int trailer = 2;
    AnalyticsRecorder::RecordWardrobeShow(trailer);
}

void WardrobeTrailer::OnClickAccept()
{
    Close();
    BeginGuide();
    if (WardrobeButton())
        FlyToWardrobeButton(WardrobeBtn, &WardrobeTrailer::EnterWardrobe);
    else
        EnterWardrobe();
}

void WardrobeTrailer::ClickClose()
{
    if (WardrobeButton())
        FlyToWardrobeButton(WardrobeBtn, Bind(this, &WardrobeTrailer::OnClickClose));
    else
        Close();
}

void WardrobeTrailer::BeginGuide()
{
    // A guide already on screen is closed before the wardrobe's own may start.
    if (NewPlayerGuideUI::IsShowing())
        NewPlayerGuideUI::CloseGuide(UserModel::WinStreakStartGuide, UserModel::Dimen3, UserModel::Dimen4, false);
    auto guide = ProxyManager::WardrobeOneProxy();
    // Once finished, the guide isn't started again, however often this runs.
    if (!guide->Model().IsGuideFinish) guide->GuideStart();
}

void WardrobeTrailer::EnterWardrobe()
{
    constexpr int32_t first = 2001;
    auto& wardrobe = WardrobeManager::Instance();
    // With nothing stored, character 2001 is the one loaded and shown.
    wardrobe.ShowCharcterId = Preferences::GetInt("ShowCharcterId", first);
    wardrobe.OpenDialogAfterLoadAsset(wardrobe.ShowCharcterId);
}

} // namespace NerioGame
