/*
 * Brings a level from the opened scene to its first move. DelayStartGame waits for the end of the
 * frame, then InitData loads the level, builds it through SetUp and decides whether dialogs come
 * first. The dialogs go on through callbacks, and each way to play ends in GuideAndStart and
 * StartGame. StartGame stakes the life, adds free boosters and starts the moves. SetUp and Play
 * can also be called directly, which leaves out the dialogs, the life and the statistics.
 */
#include "game/match3/flow/level_start.h"

#include <algorithm>

#include "game/events/gather_item/gather_item_activity_mgr_delegate.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/events/win_streak/streak_win_retry_dialog.h"
#include "game/framework/event_center.h"
#include "game/framework/proxy_manager.h"
#include "game/levels/level_config_manager.h"
#include "game/levels/level_strategy_manager.h"
#include "game/match3/flow/level_dialogs.h"
#include "game/match3/flow/level_play_stats.h"
#include "game/match3/flow/match_level_flow_util.h"
#include "game/player/booster_inventory.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/fps_record_manager.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/shortage/get_life_dialog.h"

namespace MatchGame::Scenes {

// --- The board

void LevelStart::DelayStartGame()
{
    board.StartRoutine(BeginAfterFrame());
}

Routine LevelStart::BeginAfterFrame()
{
    co_await EndOfFrame();
    InitData();
    EventCenter::Instance().Dispatch(EventNames::GameSceneActive);
    if (board.gameUi) board.gameUi->DismissBallon();
}

void LevelStart::InitData()
{
    // Set before anything else, because the loading, the top bar and the goal dialog all go by
    // this number.
    board.currentSelectLevel = board.GetLastLevel();
    SetUp(LevelConfigManager::Instance().LoadCandyLevelConfig(board.currentSelectLevel));
    MatchLevelFlowUtil::AddLevelPlayCount(board.currentSelectLevel);
    if (board.gameUi) board.gameUi->RefreshBoosterButtons();
    FPSRecordManager::Instance().StartRecord(FpsRecordType::Match);
    board.OnGameDataInit.Tell();
    DoGoalAndGameGuide();
    // An open dialog doesn't hold this up: DoGoalAndGameGuide returns once the dialog is open, and
    // the rest follows in its callbacks.
    board.AutoMatch();
}

void LevelStart::SetUp(std::shared_ptr<CandyLevel> level)
{
    // Must come before UpdateTopbarUI, which reads the limit type from board.level.
    builder.ResetLevelData(std::move(level));
    if (board.gameUi) board.gameUi->Menu().CloseSettingPage();
    if (!board.TestMode) GatherItemActivityMgrDelegate::Instance().ClearCollectNumInGame();
    hud.UpdateTopbarUI();
}

// --- After a loss the player is asked first.

void LevelStart::DoGoalAndGameGuide()
{
    *StreakWinRetryDialog::HasShownRetry = false;
    board.currentFailTimes = 0;
    if (!BaseScene::needShowNewGoalPopup()) return GuideAndStart();
    // Cleared at once, so the popup comes once for each time it is asked for.
    BaseScene::SetNeedShowNewGoalPopup(false);
    auto play = Bind(board.Play(), [this] { OnGoalDialogPlayClick(); });
    Action<> leave = [] { MatchLevelFlowUtil::BackToMain(true); };
    // The win streak's dialog goes first. If it is shown, it has both callbacks and the goal
    // dialog is left out.
    if (StreakWinManager::Instance().CheckShowRetryDialog({}, true, play, leave)) return;
    LevelGoalDialogData goals{
        .levelNum = board.currentSelectLevel, .source = "restart", .playAction = play, .closeAction = leave};
    OpenOrGoOn(UIFormType::LevelGoalDialog, std::move(goals), play);
}

void LevelStart::OnGoalDialogPlayClick()
{
    // Lives are checked only on the way through a dialog; without one, DoGoalAndGameGuide goes
    // straight to GuideAndStart.
    if (EnergyCDManager::Instance().HasLives()) return GuideAndStart();
    constexpr int fromLevel = 3;
    auto goOn = Bind(board.Play(), [this] { GuideAndStart(); });
    Action<> leave = [] { MatchLevelFlowUtil::BackToMain(false); };
    // The fallback is `leave`, not `goOn`: if the dialog can't be opened, a player without lives
    // goes back to the main page instead of playing.
    OpenOrGoOn(UIFormType::RefillLiveDialog, GetLifeDialog::Data{fromLevel, true, goOn, leave}, leave);
}

void LevelStart::GuideAndStart()
{
    if (!board.AutoMatchState) guide.Try2GuidePlay();
    StartGame();
}

// --- Play

// A level that is left or cut short costs its life, too.
void LevelStart::PutLifeAtStake()
{
    // Only marks the life as due; it isn't deducted here.
    if (!board.TestMode && !EnergyCDManager::Instance().IsInNoConsumeStatus())
        ProxyManager::userProxy()->SetReadyToMinusLive(true);
}

// Boosters that are free for a time come with every level, even if it begins without the dialog in which boosters are
// chosen.
static void TakeFreeBoosters()
{
    using enum BoosterType;
    // Stands before the test for unlocked boosters, so it doesn't depend on the board boosters.
    if (BoosterInventory::GetUnlimitedTimeLeft(Step5) > 0) *BoosterInventory::Step5Active = true;
    if (!BoosterInventory::AreBoardBoostersUnlocked()) return;
    auto& taken = *BoosterInventory::SelectedBoardBoosters;
    for (BoosterType type : {BoardHorizontalBomb, BoardRoundBomb, BoardColorBomb}) {
        bool isFree = BoosterInventory::GetUnlimitedTimeLeft(type) > 0;
        // A booster already chosen in the dialog isn't added a second time.
        if (isFree && std::ranges::count(taken, type) == 0) taken.push_back(type);
    }
}

int LevelStart::Limit() const
{
    const CandyLevel& level = *board.level;
    // Test and bonus levels use the limit from their file; for others the strategy manager decides
    // the number of steps.
    if (board.TestMode || board.IsBonusLevel()) return level.limit;
    int number = board.currentSelectLevel;
    return LevelStrategyManager::Instance().GetRealSteps(
        level.limit, level.position, LevelConfigManager::GetMapLevel(number), number, level.guideID);
}

void LevelStart::StartGame()
{
    PutLifeAtStake();
    TakeFreeBoosters();
    Play(Limit());
    // Sets the counters to zero, so it has to run before the first move is counted. It gets the
    // limit from the file, which may differ from the one passed to Play.
    LevelPlayStats::BeginLevel(board.currentSelectLevel, board.level->levelType, board.level->limit);
    // One that loads later waits for the next level.
    if (board.hasRoomForBanner) BusinessManager::Instance().ShowBanner();
}

void LevelStart::Play(int limit)
{
    hud.ShowGoals();
    moves.Begin(limit);
    if (board.gameUi) board.gameUi->PlayDog(UI::DogState::Idle);
}

} // namespace MatchGame::Scenes
