/*
 * Follows a coin rush race through real levels: the game starts at home, the race is brought to a
 * given stage, a level is played to its end, and the dialogs that follow are checked. Winning goes
 * through WinAndRunUntil, which gets past the spin on the success dialog while it waits. Race,
 * level and player are shared singletons, and the last test also restarts the game to see what was
 * saved of them.
 */
#include "engine/core/format.h"
#include "engine/io/preferences.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/dialogs/lost/match_game_add_step_dialog.h"
#include "game/match3/dialogs/success/level_success_dialog.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using MatchGame::Scenes::GameProcedure;
using MatchGame::Scenes::MatchGameScene;

// The whole game at level 58, while a race is on
struct CoinRushLevelsTest : GameTest
{
    static constexpr auto board = UIFormType::CoinRushDialog, winScreen = UIFormType::CoinRushWinDialog;

    static CoinRushManager& Race() { return CoinRushManager::Instance(); }
    static MatchGameScene& Level() { return *MatchGameScene::Instance(); }

    // The preferences come before StartAtHome, so the game starts with the level and with the
    // guide already seen. The race must have started before AddLevel moves it on, once per stage.
    void StartInLevel(int stage, int level = 58)
    {
        Preferences::SetInt("next_level", level);
        Preferences::SetBool("shown_coin_rush_guide", true);
        StartAtHome();
        Race().StartCoinRush();
        for (int i = 0; i < stage; ++i) Race().AddLevel();
        ProcedureBase::Current()->SwitchScene(Constant::Config::CandyScene, false, false, false,
                                              Constant::Config::DressUpScene, -1);
        RunUntil([] { return MatchGameScene::Instance() && Level().CheckProcedure(GameProcedure::Playing); });
    }
    static Ref<LevelSuccessDialog> Winnings()
    {
        return UIExtension::Get<LevelSuccessDialog>(UIFormType::LevelSuccessDialogExp);
    }
    void WinAndRunUntil(const Func<bool>& condition)
    {
        Level().GoalsCompleteDone();
        RunUntil([] { return bool(Winnings()); });
        // The condition is asked again and again while the game runs, so it may also act, for
        // instance tap a dialog away. The spin is skipped on the same occasion, as the dialog
        // would otherwise wait there for the player.
        RunUntil(Bind(this, [&] {
            if (Winnings()->CurrentStatus() == LevelSuccessDialog::Status::Spin) Winnings()->ClickNormalBtn();
            return condition();
        }));
    }
    void Win()
    {
        WinAndRunUntil([] { return IsOpen(board); });
    }
};

TEST_F(CoinRushLevelsTest, AWonLevelShowsTheBoardAndGoesOn)
{
    StartInLevel(2);
    Win();
    EXPECT_EQ(Race().CurrentLevel(), 3);
    Run(4.5);
    Tap("CoinRushDialog/continueMask");
    RunUntil([] { return Winnings()->HasExits(); });
}

TEST_F(CoinRushLevelsTest, AWonLevelShowsOneEventAfterTheOther)
{
    StartInLevel(2, 50);
    std::string order;
    // An event stays visible for many steps, so its name is added at the first sight only. The
    // string then tells the order of the beginnings.
    auto note = [&order](bool hasBegun, std::string_view event) {
        if (hasBegun && order.find(event) == std::string::npos) order += Format("{0} ", event);
    };
    WinAndRunUntil(Bind(this, [&] {
        note(bool(Element("LevelSuccessDialogExp/moneyBoxSuccessCell/AddCoinObj")), "savings");
        note(bool(Element("LevelSuccessDialogExp/winStreakSuccessCelll/AddOneRect")), "streak");
        note(bool(Element("LevelSuccessDialogExp/corvelleSeasonSuccessCell/moveParticle")), "crowns");
        note(IsOpen(board), "race");
        note(bool(Element("LevelSuccessDialogExp/levelRewardProcessBar")), "gifts");
        // The board and the rewards dialog wait for the player, so they're cleared away here or
        // the sequence would stop at them.
        if (Element("CoinRushDialog/continueMask")) Tap("CoinRushDialog/continueMask");
        UIExtension::CloseUIForm(UIFormType::CommonRewardsDialog);
        return Winnings()->HasExits();
    }));
    EXPECT_EQ(order, "savings streak crowns race gifts ");
}

TEST_F(CoinRushLevelsTest, ALostLevelEndsTheRaceAndCanBePlayedAgain)
{
    StartInLevel(2);
    // A limit of 0 with the goals still open makes the level count as lost when CheckEndGame looks
    // at it.
    Level().hasHandleMatches = true;
    Level().currentLimit = 0;
    Level().CheckEndGame();
    RunUntil([] { return IsOpen(UIFormType::MatchGameAddStepDialog); });
    Run(3);
    auto offer = UIExtension::Get<MatchGameAddStepDialog>(UIFormType::MatchGameAddStepDialog);
    // One tap may not be enough to refuse the offer. The bound of nine makes the test fail instead
    // of looping forever.
    for (int taps = 0; taps < 9 && IsOpen(UIFormType::MatchGameAddStepDialog); ++taps) offer->OnCloseClick();
    RunUntil([] { return IsOpen(board); });
    EXPECT_TRUE(Race().HasStart());
    Run(2);
    Tap("CoinRushDialog/continueMask");
    // While the board shows the loss, the race still counts as started. It ends when the player
    // goes on.
    EXPECT_FALSE(Race().HasStart());
    RunUntil([] { return IsOpen(UIFormType::LevelGoalDialog); });
}

// The game is killed once in the middle of the last hop, and once when the coins have arrived.
TEST_F(CoinRushLevelsTest, AWonRaceInWhichTheGameIsKilledPaysOnce)
{
    TestFolder folder;
    for (bool isPaid : {false, true}) {
        // Separate stores keep the second round from starting with what the first one saved.
        std::string store = folder / (isPaid ? "second" : "first");
        Restart(store);
        StartInLevel(6);
        Win();
        if (isPaid) RunUntil([] { return IsOpen(winScreen); });
        int before = ProxyManager::userProxy()->Model().CoinCount;
        // Makes sure that the state of this very moment is on disk before the restart, so the two
        // rounds differ in whether the win screen had been reached.
        Preferences::FlushAndWait();
        Restart(store);
        StartAtHome();
        EXPECT_EQ(Race().HasStart(), !isPaid);
        // The baseline is taken anew after the restart, so that the last check measures what
        // tapping the race's cell pays: coins in the first round, nothing in the second.
        int coins = ProxyManager::userProxy()->Model().CoinCount;
        EXPECT_GE(coins, before); // there may be more, since the level has paid, too
        Tap("MainPageUI/coinRushCell");
        Run(1.5);
        EXPECT_EQ(IsOpen(winScreen), !isPaid);
        EXPECT_EQ(ProxyManager::userProxy()->Model().CoinCount > coins, !isPaid);
    }
}

} // namespace
} // namespace NerioGame
