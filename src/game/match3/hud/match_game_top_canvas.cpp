/*
 * Handles the settings button over the board: it opens a small page with switches for music and
 * sound, takes taps while that page is open, and passes the back button on to the board. The
 * crosses over the two switches hold the state that a click turns around, so `Started` sets them
 * from the stored settings first.
 */
#include "game/match3/hud/match_game_top_canvas.h"

#include "engine/ui/canvas.h"
#include "engine/ui/screen_points.h"
#include "game/data/sound_extension.h"
#include "game/framework/game_entry.h"
#include "game/match3/board/board.h"

namespace MatchGame::UI {

REGISTER_TYPE(MatchGameTopCanvas);

void MatchGameTopCanvas::Started()
{
    soundClose->SetActive(GameEntry::Setting()->GetBool(Constant::Setting::SoundMuted, true));
    musicClose->SetActive(GameEntry::Setting()->GetBool(Constant::Setting::MusicMuted, true));
}

void MatchGameTopCanvas::OnSettingBtnClick()
{
    settingPage->SetActive(!settingPage->IsActiveItself());
}

static void Toggle(Object& crossedOut, std::string_view soundGroup)
{
    // A visible cross means muted, so a click on a hidden one mutes the group and shows it.
    bool mutes = !crossedOut.IsActiveItself();
    crossedOut.SetActive(mutes);
    SoundExtension::Mute(soundGroup, mutes);
}

void MatchGameTopCanvas::OnMusicClick()
{
    Toggle(*musicClose, "Music");
}

void MatchGameTopCanvas::OnSoundClick()
{
    Toggle(*soundClose, "Sound");
}

bool MatchGameTopCanvas::TakeTap(Vec2 screen)
{
    // While the page is open each tap counts as taken, even the one outside that closes it, so the
    // caller can keep it from the pieces below.
    if (!settingPage->IsActive()) return false;
    if (!IsInside(*settingPage->Rect(), screen, GetAbove<Canvas>()->GetCamera())) CloseSettingPage();
    return true;
}

bool MatchGameTopCanvas::TakesHit(Vec2) const
{
    auto board = Board::Instance();
    // Lets hits through while `AddBoardBooster` is set. Without a board there is no flag to ask,
    // and hits are taken.
    return !board || !board->GetFlag(Flag::AddBoardBooster);
}

void MatchGameTopCanvas::OnBackButtonClick()
{
    CloseSettingPage();
    Board::Instance()->OnBackButtonClick();
}

void MatchGameTopCanvas::UpdateUIPos()
{
    constexpr float right = -26;
    // Room for a banner lifts both the button and the list by 40, which keeps the distance between
    // them.
    bool hasBanner = Board::Instance()->hasRoomForBanner;
    settingBtnRect->SetPosition({right, hasBanner ? 88 : 48});
    btnListsRect->SetPosition({right, hasBanner ? 326 : 286});
}

} // namespace MatchGame::UI
