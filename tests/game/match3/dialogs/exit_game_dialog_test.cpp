/*
 * Checks which warnings the dialog for leaving a level puts before the player, and that staying
 * doesn't leave it. Leave opens the dialog, confirms until the callback is heard, and returns the
 * panels shown on the way as one string. The panels depend on the level, the region and the state
 * of several event managers, which is kept between the calls, so the steps within a test build on
 * one another.
 */
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/dialogs/lost/exit_game_dialog.h"
#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/shop/ads/inter_ad_proxy.h"
#include "tests/game/match3/dialogs/level_dialogs_test.h"

#include "device/desktop/desktop_phone.h"

namespace NerioGame {
namespace {

using namespace engine;

struct ExitGameDialogTest : LevelDialogsTest
{
    // Leaves the level, and returns all panels that try to keep the player, with "left" at the end.
    std::string Leave()
    {
        heard.clear();
        ExitGameDialogData data;
        data.ConfirmBlock = Hear("left");
        auto& dialog = Open<ExitGameDialog>(UIFormType::QuitGameDialog, data);
        std::string shown;
        // Nine taps are the limit, so a dialog that never lets the player go ends in a string
        // without "left" and not in an endless loop.
        for (int taps = 0; heard.empty() && taps < 9; ++taps) {
            dialog.OnConfirmBtnClick();
            // The panels are read after each click, so the string has them in the order in which
            // they came up.
            for (Object* content : dialog.Find("panel/retainContinue")->Children()) {
                if (content->IsActive()) shown += content->Name() + " ";
            }
        }
        return shown + heard;
    }
};

TEST_F(ExitGameDialogTest, FirstItTellsAllThatWouldBeLost)
{
    EXPECT_EQ(Leave(), "left ");
    EXPECT_EQ(ProxyManager::InterAdProxy()->Model().failCountSinceInterAd, 1);

    PiggyBankManager::Instance().Init();
    GameEntry::Setting()->SetInt("coin_rush_direct_enable", 1);
    CoinRushManager::Instance().StartCoinRush();
    PlayLevel(46); // the race comes one level later
    EXPECT_EQ(Leave(), "continueContent left ");
    PlayLevel(47);
    EXPECT_EQ(Leave(), "continueContent coinRushContinue left ");
    PlayLevel(15); // the piggy bank comes one level later
    EXPECT_EQ(Leave(), "left ");

    device::DesktopPhone::Current().region = "KR";
    ConsecutiveSuccessManager::Instance().AddSuccessCount(3);
    // Three wins in a row give no warning here at level 15, while the same three do at level 97
    // below.
    EXPECT_EQ(Leave(), "left ");
    PlayLevel(97);
    // Takes the race out of the picture, which would otherwise be able to add its own panel as at
    // level 47.
    CoinRushManager::Instance().ClearLevel();
    EXPECT_EQ(Leave(), "continueContent consecutiveSuccessContinue left ");
}

TEST_F(ExitGameDialogTest, AStreakOfWinsWouldBeLost)
{
    Files::Write(content / "StreakWinReward.txt", "|1|10|box-1|3:150|1\n");
    GameEntry::DataTable()->Load(*app::RowClass::Find("DRStreakWinReward"), "", "Assets/StreakWinReward.txt");
    // Lets the table load before the event is begun.
    Settle();
    PlayLevel(47);
    StreakWinManager::Instance().GetLeftTime(); // this begins the event
    EXPECT_EQ(Leave(), "winStreakContinue left ");
    StreakWinManager::Instance().AddStreakWinCount(10); // now nothing can be lost: the last box was reached
    EXPECT_EQ(Leave(), "left ");
}

TEST_F(ExitGameDialogTest, WhoStaysLosesNothing)
{
    ExitGameDialogData data;
    data.ConfirmBlock = Hear("left");
    // Neither way of staying may call ConfirmBlock, so heard is still empty after both.
    Open<ExitGameDialog>(UIFormType::QuitGameDialog, data).OnContinueBtnClick();
    Open<ExitGameDialog>(UIFormType::QuitGameDialog, data).OnCloseBtnClick();
    EXPECT_FALSE(IsOpen(UIFormType::QuitGameDialog));
    EXPECT_EQ(heard, "");
}

TEST_F(ExitGameDialogTest, AnExperimentShowsHowHardTheLevelIs)
{
    AbExperimentManager::Instance().decided.levelDialogLayout = 1;
    // This is the fixture's hard level, which the sprite of the panel has to show under layout 1.
    PlayLevel(24);
    auto& dialog = Open<ExitGameDialog>(UIFormType::QuitGameDialog, ExitGameDialogData());
    EXPECT_EQ(dialog.Find("panel")->Get<Image>()->GetSprite()->name, "UI/panel-hard");
}

} // namespace
} // namespace NerioGame
