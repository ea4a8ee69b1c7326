/*
 * Handles the two ways out of a level that isn't won: running out of moves and leaving by the back
 * button. In the first, a routine waits until the board rests, looks at the goals again and either
 * reports the win or offers more moves; refusing them leads to `LevelFail`. In the second, the
 * player confirms a question and `Quit` cancels that offer before going home. Both ways end the
 * streaks.
 */
#include "game/match3/flow/defeat.h"

#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/events/win_streak/streak_win_retry_dialog.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/dialogs/lost/exit_game_dialog_data.h"
#include "game/match3/dialogs/lost/match_scene_record.h"
#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"
#include "game/match3/flow/level_dialogs.h"
#include "game/match3/flow/level_play_stats.h"
#include "game/match3/flow/match_level_flow_util.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/ads/inter_ad_proxy.h"

namespace MatchGame::Scenes {

// --- More moves?

void Defeat::OfferMoreMoves()
{
    // The handle is kept so that `Quit` can stop the routine while it still waits.
    offer = board.StartRoutine(OpenNoMovesOrTimePopupAsync());
}

bool Defeat::IsStillChanging() const
{
    return board.needCheckFinish || board.GetFlags(ChangingFlags);
}

Routine Defeat::OpenNoMovesOrTimePopupAsync()
{
    co_await Until([this] { return board.hasHandleMatches; });
    // `delayTime` is an extra wait that is used up here: it is set back to 0, so it lengthens one
    // wait only.
    co_await Seconds(MatchGameScene::endGamePopupDelay + std::exchange(board.delayTime, 0));
    while (IsStillChanging()) co_await NextFrame();
    for (size_t i = 0; i < board.level->goals.size(); ++i) {
        auto goal = board.level->goals[i];
        // A collectable may still be on its way out, so such a goal gets half a second more and
        // the end of pending drops before it is judged.
        if (std::dynamic_pointer_cast<CollectCollectableGoal>(goal)) {
            co_await Seconds(0.5);
            while (board.GetFlag(Flag::PendingDropTile)) co_await NextFrame();
        }
        if (goal->IsComplete(board.gameState)) continue;
        OpenNoMovesOrTimePopup();
        co_return;
    }
    board.GoalsCompleteDone();
}

void Defeat::OpenNoMovesOrTimePopup()
{
    // Counted in test mode too, before the early return. `Quit` later tells `BackToMain` whether
    // this count is above 0.
    ++board.currentFailTimes;
    if (board.TestMode) return;
    // The same callback goes into the dialog's record and along as the separate last argument, so
    // both lead to `LevelFail`.
    auto giveUp = Bind(board.Play(), [this] { LevelFail(); });
    OpenOrGoOn(UIFormType::MatchGameAddStepDialog, MatchSceneRecord{giveUp}, giveUp);
}

// --- Lost

// Streaks end here. The offer to buy them back comes with the next play.
void Defeat::LevelFail()
{
    auto& progress = PuzzleMatchManager::Instance();
    BusinessManager::Instance().HideBanner();
    EnergyCDManager::Instance().CheckThreeMatchGameFail();
    MatchLevelFlowUtil::AddLevelFailCount(progress.lastSelectedLevel);
    LevelPlayStats::ReportLevelResult(LevelPlayStats::Lost, 0);
    BaseScene::SetNeedShowNewGoalPopup(true);
    if (board.IsActiveScene()) board.OnSceneTransition(true);
    PuzzleMatchManager::SetCurrentLevelFailTime(PuzzleMatchManager::CurrentLevelFailTime() + 1);
    PuzzleMatchManager::SetFailTime(PuzzleMatchManager::FailTime() + 1);
    if (auto adverts = ProxyManager::InterAdProxy()) adverts->IncrementShowCount(); // tests may play without a player
    ConsecutiveSuccessManager::Instance().ResetSuccessCount();
    EndStreaks();
}

void Defeat::EndStreaks()
{
    PuzzleMatchManager::SetWinStreakCount(0);
    StreakWinManager::Instance().ResetStreakWinCount();
    CoinRushManager::Instance().ClearLevel();
}

// --- Left

void Defeat::OnBackButtonClick()
{
    // Asking changes nothing yet. The level ends only when the player confirms, and `Quit` then
    // checks again, because play may have moved on.
    if (!board.IsUnderWay()) return;
    ExitGameDialogData question{.levelNum = board.currentSelectLevel,
                                .levelType = static_cast<int>(board.level->levelType),
                                .ConfirmBlock = Bind(board.Play(), [this] { Quit(); })};
    UIExtension::OpenUIForm(UIFormType::QuitGameDialog, std::move(question));
}

// Takes an offer of more moves off the queue of dialogs. Otherwise it would open on the way home, and the player could
// still pay for it.
static void ForgetOffer()
{
    // Touches only dialogs that still wait in the queue; one that is already open stays.
    std::erase_if(GameEntry::UI()->CacheUIInfo, [](const app::SingleUIInfo& waiting) {
        return waiting.uiType == static_cast<int>(UIFormType::MatchGameAddStepDialog);
    });
}

// Does nothing if the level was won while the question was open.
void Defeat::Quit()
{
    if (board.AreGoalsComplete() || board.GetFlag(Flag::AwardBooster)) return;
    board.EndGame();
    // The offer can be in two places: in the routine, if that still waits, or in the queue of
    // dialogs, if the routine has already asked for it. Stopping the routine doesn't empty the
    // queue, so both steps are needed, and in this order.
    board.StopRoutine(offer);
    ForgetOffer();
    *StreakWinRetryDialog::HasShownRetry = false;
    EndStreaks();
    EnergyCDManager::Instance().CheckThreeMatchGameFail();
    // Leaving a bonus level keeps the wins in a row, whereas `LevelFail` resets them for every
    // level.
    if (!board.IsBonusLevel()) ConsecutiveSuccessManager::Instance().ResetSuccessCount();
    MatchLevelFlowUtil::BackToMain(board.currentFailTimes > 0);
    BusinessManager::Instance().HideBanner();
}

} // namespace MatchGame::Scenes
