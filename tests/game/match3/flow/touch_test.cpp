/*
 * Plays the game as a finger would, by tapping what is on the screen. PlayLevels repeats turns of
 * one touch and a short wait, and BeforeTouch and OnLevelEnd let a test step in. A touch goes to
 * the first thing that applies: a dialog that has to be passed, a guide, the button at home, or a
 * candy on the board. wantsToBuy and wantsToLeave steer the choices. That a level has ended is
 * seen only from the player's counters, not from the board.
 */
#include "tests/game/match3/flow/touch_test.h"

#include "engine/core/random.h"
#include "engine/ui/canvas.h"
#include "engine/ui/screen_points.h"
#include "game/framework/game_entry.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/match3/hud/guides/match_guide_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "tests/game/match3/level_text.h"

namespace MatchGame::Tests {

using namespace NerioGame;
using namespace MatchGame::Common;
using namespace MatchGame::Scenes;

void TouchTest::PlayLevels(int count)
{
    constexpr int mostTurns = 2500; // of a level, 0.25 s each
    int turn = 0, lastEnd = 0;
    for (int ended = 0; ended < count; ++turn) {
        BeforeTouch(turn);
        // Read after BeforeTouch, so that only what the touch brings about counts as an end.
        int before = Ended();
        DoSomething();
        Run(0.2);
        if (Ended() != before) {
            OnLevelEnd(++ended);
            lastEnd = turn;
        }
        // The count starts anew with each level that ends. 2500 turns are about ten minutes of
        // game time; then the open dialogs, flags and candies are printed.
        ASSERT_LT(turn, lastEnd + mostTurns) << "nothing goes on after " << ended << " levels" << Seen();
    }
}

// Grows with each win, loss or departure, so any difference means that a level has ended.
int TouchTest::Ended() const
{
    return PuzzleMatchManager::CurrentLevel() + PuzzleMatchManager::FailTime() + timesLeft;
}

std::string TouchTest::Seen()
{
    std::string seen;
    for (auto& form : GameEntry::UI()->Open()) seen += ", " + form->Logic()->Name();
    auto board = MatchGameScene::Instance();
    if (!board) return seen;
    seen += Format(", level {0} with {1} moves", static_cast<int>(board->gameProcedure), board->currentLimit);
    for (int flag = 0; flag < Flags::count; ++flag) {
        if (board->GetFlag(static_cast<Flag>(flag))) seen += ", " + NameOf(static_cast<Flag>(flag));
    }
    // Cells are stored row by row, so a new line starts wherever x is 0.
    for (int index = 0; index < static_cast<int>(board->tiles.size()); ++index)
        seen += (board->CellAt(index).x == 0 ? "\n" : " ") + TextOf(board->tiles[index]);
    return seen;
}

// --- What there is to touch

void TouchTest::DoSomething()
{
    // Dialogs and guides lie over the scenes, so they go first.
    if (TouchWayOn() || FollowGuide()) return;
    if (GameEntry::Procedure()->Is<ProcedureDressUpScene>()) {
        // A departure is counted once, on the first turn at home, because the exchange clears the
        // mark.
        if (std::exchange(isLeaving, false)) ++timesLeft;
        return Touch("MainPageUI/3MatchBtn");
    }
    auto board = MatchGameScene::Instance();
    if (board && board->CheckProcedure(GameProcedure::Playing)) wantsToLeave ? Leave() : Move();
}

bool TouchTest::TouchWayOn()
{
    static constexpr std::string_view leaving = "QuitGameDialog/leave";
    // The order decides: only the first button that is there is touched in a turn, so a chest is
    // opened before its content is claimed.
    static constexpr std::string_view ways[] = {
        "Advert/closeButton", // after a tap on the balloon
        "CorvelleSeasonUI/closeButton", // it shows the first grade
        "FirstInterAdGuideDialog/closeButton",
        leaving,
        "LevelGoalDialog/Panel/Button",
        "LevelGoalDialog/Panel/playAgain",
        "LuckyChestBoxDialog/tapToOpen",
        "LuckyChestBoxDialog/claim",
        "CommonRewardsDialog/button",
        "LevelSuccessDialogExp/spinNormalBtn",
        "LevelSuccessDialogExp/ClickDoubleBtn", // free, the first time
        "LevelSuccessDialogExp/CoinNormalBtn",
        "LevelSuccessDialogExp/NextButton",
        "LevelSuccessDialogExp/TapToReturnArea",
        "LevelSuccessDialogExp/TapToGetArea",
        "FirstHardLevelTipDialog/tapToContinue",
        "CoinRushWinDialog/take",
        "CoinRushDialog/closeButton",
        "GameUI/guideTips/continueBtnObj",
    };
    for (std::string_view way : ways) {
        if (!Element(way)) continue;
        // The question has several pages, and the mark must survive touches on other buttons until
        // the player is home.
        isLeaving |= way == leaving;
        Touch(way);
        return true;
    }
    // Not in the list, because which button is right depends on wantsToBuy.
    if (!Element("MatchGameAddStepDialog")) return false;
    Touch(wantsToBuy ? "MatchGameAddStepDialog/price" : "MatchGameAddStepDialog/closeButton");
    return true;
}

bool TouchTest::FollowGuide()
{
    auto guide = UI::MatchGuideManager::Instance();
    if (!guide || !guide->inGuide()) return false;
    auto& tiles = MatchGameScene::Instance()->tiles;
    for (int index = 0; index < static_cast<int>(tiles.size()); ++index) {
        if (guide->IsGuidingTile(index)) TouchCell(index);
    }
    // True even if no tile was marked just now, so the player makes no move of his own while the
    // guide is on.
    return true;
}

void TouchTest::Leave()
{
    // Takes two turns: the first opens the settings and the second leaves from there. TouchWayOn
    // answers the question that follows.
    Touch(Element("GameUI/SettingPage") ? "GameUI/SettingPage/leave" : "GameUI/settingBtnRect");
}

void TouchTest::Move()
{
    auto board = MatchGameScene::Instance();
    int chosen = -1;
    for (int index = 0; index < static_cast<int>(board->tiles.size()); ++index) {
        // The first playable tile is a fallback, and each later one that is preferred replaces it.
        // So the last preferred tile is taken, and a move is made even if none is preferred.
        if (board->CanPlay(index) && (chosen < 0 || Prefers(board->tiles[index]))) chosen = index;
    }
    if (chosen >= 0) TouchCell(chosen);
}

// Without a plan of the test, chance spreads the moves over the board.
bool TouchTest::Prefers(const Ref<Tile>&)
{
    return Random::Range(0, 6) == 0;
}

// --- The finger

void TouchTest::TouchCell(int index)
{
    auto board = MatchGameScene::Instance();
    TapAt(board->mainCamera->ToScreen(board->PositionOf(index)));
}

void TouchTest::Touch(std::string_view path)
{
    auto element = Element(path);
    // Something that isn't there is passed over, and a later turn can try again.
    if (!element) return;
    Vec3 middle = element->ToWorld(Vec3(element->Rect()->Local().Centre(), 0));
    // The canvas has its own camera, which may differ from the one that shows the board.
    TapAt(WorldToScreen(middle, element->GetAbove<Canvas>()->GetCamera()));
}

} // namespace MatchGame::Tests
