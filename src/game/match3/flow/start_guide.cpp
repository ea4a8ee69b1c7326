/*
 * Leads through the steps before the first move as a chain of callbacks: the pictures arrive, the
 * goal banner shows, a tip may follow, then the level's guide, and at last the check for extras. A
 * step starts the next when it is done, or straight away if its part of the UI isn't there. The
 * OnCandyGuide flag stays set along the whole chain; meanwhile the timers for hints and searches
 * are held at zero and the level's clock stands still.
 */
#include "game/match3/flow/start_guide.h"

#include <algorithm>

#include "game/match3/dialogs/goal/first_hard_level_tip_data.h"
#include "game/match3/flow/level_dialogs.h"
#include "game/match3/hud/game_ui.h"
#include "game/match3/hud/guides/guide_goal_banner.h"
#include "game/match3/hud/guides/match_guide_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/scenes/scene_transition.h"

namespace MatchGame::Scenes {

void StartGuide::Try2GuidePlay()
{
    Preferences::SetInt("GUIDE_SAVE_PARAM_1", 1);
    // In test mode the flag isn't set and the chain doesn't start, so the buttons have to be
    // enabled here.
    if (board.TestMode) {
        if (board.gameUi) board.gameUi->ControlBottomBtnEnable(true);
        return;
    }
    board.SetFlag(Flag::OnCandyGuide, true);
    board.StartRoutine(OnceSeen(Bind(board.Play(), [this] { ShowBanner(); })));
}

// The curtain waits for pictures that come late. What is said meanwhile would be over before it opens.
Routine StartGuide::OnceSeen(Action<> show)
{
    auto pictures = board.StartRoutine(SceneTransition::PicturesAreThere());
    co_await pictures;
    show();
}

void StartGuide::ShowBanner()
{
    auto goOn = Bind(board.Play(), [this] { OnBannerClosed(); });
    auto banner = board.gameUi ? board.gameUi->GetBelow<UI::GuideGoalBanner>(true) : nullptr;
    if (banner)
        banner->Show(board.level->goals, board.currentSelectLevel, goOn);
    else
        OnBannerClosed();
}

static void MarkPlayed(int level)
{
    if (level == 7) PuzzleMatchManager::SetHavePlayLevel8(1);
    if (level == 9) PuzzleMatchManager::SetHavePlayLevel10(1);
    if (level == 13) PuzzleMatchManager::SetHavePlayLevel13(1);
}

// The first hard level and the first very hard one are announced.
void StartGuide::OnBannerClosed()
{
    static constexpr std::string_view shownKeys[] = {"", "HasShownHardLevelTipPopup", "HasShownSuperHardLevelTipPopup"};
    // Positions above 2 share the last tip: 5 becomes 2. Anything from 0 down becomes 0 and goes
    // on without a tip.
    int position = std::clamp(board.level->position, 0, 2);
    if (position > 0 && !Preferences::GetBool(shownKeys[position])) {
        auto goOn = Bind(board.Play(), [this] { ShowGuide(); });
        OpenOrGoOn(UIFormType::FirstHardLevelTipDialog, FirstHardLevelTipData{goOn, position}, goOn);
        // Noted as soon as the tip is asked for, not when it closes, so that each of the two tips
        // comes up once.
        Preferences::SetBool(shownKeys[position], true);
    } else {
        ShowGuide();
    }
    MarkPlayed(board.currentSelectLevel);
}

void StartGuide::ShowGuide()
{
    auto guide = UI::MatchGuideManager::Instance();
    if (guide)
        guide->Try2ShowGuide(board.currentSelectLevel, board.level->guideID,
                             Bind(board.Play(), [this] { OnGuidePlayEnd(); }));
    else
        OnGuidePlayEnd();
    // Doesn't wait for the guide to end: the buttons are enabled while it may still be showing.
    if (board.gameUi) board.gameUi->ControlBottomBtnEnable(true);
}

void StartGuide::OnGuidePlayEnd()
{
    // Every path through the chain has to arrive here, or the clock and the hints would stay held
    // back.
    board.SetFlag(Flag::OnCandyGuide, false);
    board.CheeckAndShowExtra();
}

} // namespace MatchGame::Scenes
