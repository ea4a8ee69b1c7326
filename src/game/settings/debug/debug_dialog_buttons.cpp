/*
 * Turns taps in the debug dialog into calls to LevelTools, StoryTools, PlayerTools or a game
 * manager, with little logic of its own. Handlers that need a number take it from Input() at the
 * moment of the tap. Many leave a line in CommandLog, either here or within the tool they call.
 * Those that work on the running level mostly close the dialog afterwards, while those that give
 * currency or boosters leave it open, so they can be tapped several times in a row.
 */
#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/command_log.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/levels/level_config_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/settings/account/close_account_success_dialog.h"
#include "game/settings/debug/auto_run/auto_test_story.h"
#include "game/settings/debug/bundle_check.h"
#include "game/settings/debug/debug_dialog.h"
#include "game/settings/debug/level_tools.h"
#include "game/settings/debug/player_tools.h"
#include "game/settings/debug/story_tools.h"
#include "game/shop/ads/inter_ad_proxy.h"
#include "game/story/procedure_story.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"

// What the buttons of the first page do.
namespace NerioGame {

using MatchGame::Common::PuzzleMatchManager;

// --- Levels

void DebugDialog::SkipLevel()
{
    // An empty field means the level after the last selected one: with 41 selected last, the jump
    // goes to 42. A typed number is taken as it is. The dialog closes only if SkipTo reports that
    // a level is being played; elsewhere it stays open.
    bool isNext = orderInputField->GetText().empty();
    if (LevelTools::SkipTo(isNext ? PuzzleMatchManager::Instance().lastSelectedLevel + 1 : Input())) Close();
}

void DebugDialog::ChangeMove()
{
    LevelTools::SetMoves(Input());
    Close();
}

void DebugDialog::GameWin()
{
    LevelTools::Win();
    Close();
}

// PlayUntil only starts a routine and returns at once, so the dialog is gone while the levels are
// still being played.
void DebugDialog::Boom(int32_t targetLevel)
{
    LevelTools::PlayUntil(targetLevel);
    Close();
}

void DebugDialog::DirectStartGame()
{
    LevelTools::GoToLevel();
}

void DebugDialog::SetMaxLevel()
{
    LevelConfigManager::Instance().SetMaxCycleLevelIndex(Input());
    CommandLog::AppendCommand(Format("设置最大关卡循环数为{0}", Input()));
}

void DebugDialog::ResetLevelGuide()
{
    LevelTools::ForgetGuides();
    Close();
}

// No server has levels: the request goes nowhere.
void DebugDialog::OnClickToGetLevel()
{
    if (!levelCtrlToggle->IsOn()) CommandLog::AppendCommand("远程关卡下发请求失败,请先打开允许开关");
}

void DebugDialog::Place(BoosterType type)
{
    LevelTools::Place(type);
    Close();
}

// --- What the player owns

void DebugDialog::Add10000Coin()
{
    PlayerTools::AddCoins(10000);
}

void DebugDialog::Add10000Diamond()
{
    PlayerTools::AddDiamonds(10000);
}

void DebugDialog::Add100SliverCoin()
{
    ProxyManager::userProxy()->AddSliverCoin(1000, true);
    CommandLog::AppendCommand("增加1K银币");
    ProxyManager::userProxy()->AddCrystal(3000, true);
}

void DebugDialog::Add1Live()
{
    ProxyManager::userProxy()->AddLive(1);
    CommandLog::AppendCommand("增加1点生命");
}

void DebugDialog::AddBooster()
{
    PlayerTools::AddBoosters(5, true);
    CommandLog::AppendCommand("增加所有道具各5个");
}

void DebugDialog::AddBoardBooster()
{
    PlayerTools::AddBoardBoosters(1);
}

void DebugDialog::AddOutsideBooster()
{
    PlayerTools::AddBoardBoosterTime(300);
}

// There is no separate call for clearing: a negative time is added instead. It is -999999 seconds,
// about eleven and a half days, for each of the board boosters.
void DebugDialog::ClearBoosterTime()
{
    PlayerTools::AddBoardBoosterTime(-PlayerTools::all);
}

void DebugDialog::SetNoConsume(int32_t seconds)
{
    PlayerTools::AddLifeTime(seconds);
}

// --- The story and its tasks

void DebugDialog::SkipStory()
{
    // Only ProcedureStory has something to skip. In any other procedure the dialog stays open and
    // the log says why.
    if (GameEntry::Procedure()->Is<ProcedureStory>()) {
        Close();
        ProcedureStory::SkipPresent();
    } else {
        Log::Info("SkipStory仅限故事模式下可用");
    }
    CommandLog::AppendCommand("跳过当前剧情");
}

void DebugDialog::OnClickAutoRunStory()
{
    AutoTestStory::Instance().SwitchTest();
    Close();
}

void DebugDialog::OnClickRemoveOneTask()
{
    StoryTools::DoTask();
}

void DebugDialog::OnClickSwitchTaskGroup()
{
    StoryTools::DoGroup();
}

// Does the remaining tasks one by one, so their skins are put on as well. OnClickChapter below
// drops the tasks and goes straight to the end of the chapter.
void DebugDialog::OnClickWholeChapter()
{
    StoryTools::DoChapter();
    Close();
}

void DebugDialog::OnClickChapter()
{
    StoryTools::EndChapter();
}

void DebugDialog::SiwtchChapterID()
{
    StoryTools::GoToChapter(Input());
    Close();
}

void DebugDialog::SetTaskListGroupID()
{
    ProxyManager::userProxy()->SetTaskListGroupID(Input());
}

void DebugDialog::ChanOneTimeSkin()
{
    StoryTools::ShowTask(Input());
    Close();
}

// --- Live events

void DebugDialog::OnClickToAddFantasyPassCrown()
{
    CorvelleSeasonManager::Instance().DirectSetCrownNum(Input());
}

void DebugDialog::OnClickToAddCollectItem()
{
    LevelTools::AddCollected(Input());
}

// Moves three separate counters, and only the first one follows the input. With 4 typed and a win
// streak of 2, StreakWinManager gets 4 more, CoinRushManager one level, and the win streak becomes
// 3.
void DebugDialog::AddConsecutiveSuccessCount()
{
    StreakWinManager::Instance().AddStreakWinCount(Input());
    CoinRushManager::Instance().AddLevel();
    PuzzleMatchManager::SetWinStreakCount(PuzzleMatchManager::WinStreakCount() + 1);
}

void DebugDialog::AddMoneyBoxCoin()
{
    PiggyBankManager::Instance().LevelSuccessAddProgress();
    // Sent after the progress was added, so that listeners who read the piggy bank now find the
    // new amount.
    EventManager::Instance().NotifyEvent(Constant::Event::MoneyBoxStatusChanged);
}

void DebugDialog::OnClickSetHoildayGift()
{
    CommandLog::AppendCommand(Format("Vezoro Zozav的节日礼包设置为{0}", Input()));
}

// --- The program

void DebugDialog::ChangeTimeScale(int32_t rate)
{
    Clock::SetScale(static_cast<float>(rate));
}

void DebugDialog::ModifyTimeScale()
{
    // The scale is a float, so it is compared with 1 within a tolerance. At 1 the tap gives 5; at
    // 5, or at any other speed such as 2, it goes back to 1.
    constexpr float fast = 5, tolerance = 0.03f;
    Clock::SetScale(std::abs(Clock::Scale() - 1) < tolerance ? fast : 1);
}

void DebugDialog::OpenDialog()
{
    // The number is cast to UIFormType without a lookup, so it has to be the value of an existing
    // form.
    UIExtension::OpenUIForm(static_cast<UIFormType>(Input()));
}

void DebugDialog::ControlInterAdCD()
{
    ProxyManager::InterAdProxy()->ResetAdData();
    UIManager::Toast("插屏CD已去掉，要恢复请重启");
}

void DebugDialog::OpenTitles()
{
    FontPnl->SetActive(!FontPnl->IsActiveItself());
}

void DebugDialog::OnClickTestAllAssetBundle()
{
    BundleCheck::Run();
}

void DebugDialog::ClearCacheData()
{
    CloseAccountSuccessDialog::beginAnew();
}

} // namespace NerioGame
