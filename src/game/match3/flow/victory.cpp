/*
 * Turns a won level into saved progress, owed winnings and the dialog that shows them. Record runs
 * at the moment of the win: it moves the counters on and owes what the level has brought so far.
 * OpenWinPopup comes later and calls OweWinnings once more, so that coins gained in between count
 * too. The winnings and event gains wait in fields between the two steps.
 */
#include "game/match3/flow/victory.h"

#include <algorithm>

#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/events/level_track/level_reward_process_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/dialogs/success/level_success_dialog.h"
#include "game/match3/dialogs/success/level_victory_ui.h"
#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"
#include "game/match3/flow/level_play_stats.h"
#include "game/match3/hud/game_ui.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/fps_record_manager.h"

namespace MatchGame::Scenes {

void Victory::OpenWinPopupLater()
{
    board.DelayAction(MatchGameScene::endGamePopupDelay, Bind(this, &Victory::OpenWinPopup));
}

void Victory::AdvanceLevel()
{
    board.SetLastLevel(board.GetLastLevel() + 1);
}

// From here on the level costs no life.
void Victory::Record()
{
    constexpr int firstLevelOfStreaks = 96;
    auto& progress = PuzzleMatchManager::Instance();
    // The stored maximum only rises here: with 40 stored, winning level 12 leaves 40, and winning
    // level 41 stores 41.
    if (PuzzleMatchManager::NoRepeatMaxCrossLevel() < progress.lastSelectedLevel)
        PuzzleMatchManager::SetNoRepeatMaxCrossLevel(progress.lastSelectedLevel);
    // Decided before AdvanceLevel moves the last level on. It is false when the level on the board
    // isn't the player's current one.
    progress.unlockedNextLevel = PuzzleMatchManager::CurrentLevel() == board.level->id;
    ProxyManager::userProxy()->SetReadyToMinusLive(false);
    AdvanceLevel();
    PuzzleMatchManager::SetWinStreakCount(PuzzleMatchManager::WinStreakCount() + 1);
    StreakWinManager::Instance().AddStreakWinCount(1);
    CoinRushManager::Instance().AddLevel();
    LevelRewardProcessManager::Instance().OweReward();
    // Level 95 adds nothing to this count; level 96 does, unless it is a bonus level.
    if (!board.IsBonusLevel() && board.currentSelectLevel >= firstLevelOfStreaks)
        ConsecutiveSuccessManager::Instance().AddSuccessCount(1);
    // Drops the debt of an earlier win. With it still set, OweWinnings would return early if this
    // level brought the same number of coins.
    winnings = {};
    OweWinnings();
    events = LevelEventGains::TakeIn(board.currentSelectLevel, board.IsBonusLevel());
}

void Victory::OweWinnings()
{
    auto [coins, money] = RewardOfLevel();
    // A debt over the same coins stands as it is, so repeated calls change nothing until the coins
    // differ. In test mode nothing is owed.
    if (board.TestMode || (winnings.debt != 0 && winnings.coins == coins)) return;
    winnings.levelNum = board.currentSelectLevel;
    winnings.isBonusLevel = board.IsBonusLevel();
    winnings.coins = coins;
    winnings.money = HasMoneyReward() ? money : 0;
    winnings.Owe();
}

void Victory::OpenWinPopup()
{
    board.currentFailTimes = 0;
    if (board.TestMode) return;
    // Takes in what was collected since the last call; the report and the dialog below then use
    // the same final sum.
    OweWinnings();
    LevelPlayStats::ReportLevelResult(LevelPlayStats::Won, winnings.coins);

    LevelSuccessDialogData data;
    data.levelNum = board.currentSelectLevel;
    data.levelType = static_cast<int>(board.level->levelType);
    data.LeftStep = MovesLeft();
    data.RewardCoinCount = data.baseCoinCount = winnings.coins;
    data.RewardDiamondCount = 0;
    data.extraRewardDiamondCount = board.gameState.collectedDroppableBlocks.Get(DroppableBlockType::Diamond);
    data.bonusLevel = board.IsBonusLevel();
    data.RewardMoneyCount = winnings.money;
    data.debt = winnings.debt;
    data.events = events;
    LevelSuccessDialog::OpenLevelSuccessPopup(std::move(data));
    FPSRecordManager::Instance().EndRecord(FpsRecordType::Match, board.currentSelectLevel);
}

// --- What it brings

int Victory::MovesLeft() const
{
    // A level limited by time has no moves to count, and -1 tells the dialog so.
    if (board.level->limitType == LimitType::Time) return -1;
    return board.currentLimit > 0 ? board.currentLimit : board.Play()->realLeftLimit;
}

bool Victory::CountsCoins() const
{
    return std::ranges::any_of(board.level->goals, [](auto& goal) {
        return std::dynamic_pointer_cast<CollectCoinGoal>(goal) ||
               std::dynamic_pointer_cast<CollectExtraCoinGoal>(goal);
    });
}

Victory::Reward Victory::RewardOfLevel() const
{
    Reward reward = RewardFor(board.level->position);
    // Collected coins replace the fixed sum, even if there are none: 120 coins at position 2 give
    // {120, 50} instead of {350, 200}.
    if (CountsCoins()) reward = {board.gameState.collectedDroppableBlocks.Get(DroppableBlockType::Coin), 50};
    return reward;
}

Victory::Reward Victory::RewardFor(int position)
{
    switch (position) {
    case 1: return {300, 100};
    case 2: return {350, 200};
    default: return {200, 50};
    }
}

bool Victory::PaysMoney(int levelNum, int partOnTheLine)
{
    constexpr int firstPart = 5;
    // Parts count from 0, so 5 means the sixth. The unlock level itself doesn't pay money yet; the
    // one after it does.
    return partOnTheLine >= firstPart && levelNum > WardrobeExperimentManager::WardrobeUnlockLevel;
}

bool Victory::HasMoneyReward()
{
    return PaysMoney(PuzzleMatchManager::CurrentLevel(),
                     StoryLineManager::GetStoryLineIndex(ProxyManager::userProxy()->Model().ChapterID));
}

void Victory::ShowVictoryEffect()
{
    if (auto canvas = board.MainCanvas()) NerioGame::LevelVictoryUI::Show(canvas->Owner());
}

} // namespace MatchGame::Scenes
