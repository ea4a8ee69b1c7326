/*
 * Things collected in a level complete tasks of the gathering event, and a dialog pays for them
 * when it closes. The fixture enters a real level, and Complete hands a count to the event's
 * delegate and opens the dialog with the resulting total and the bar. The tests then close the
 * dialog in different ways and compare the player's possessions with those noted before. The last
 * test drives the bar alone, without the dialog.
 */
#include "engine/io/preferences.h"
#include "game/events/gather_item/gather_item_activity_mgr_delegate.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/flow/match_game_scene.h"
#include "game/match3/hud/events/activity_reward_dialog.h"
#include "game/match3/hud/game_ui.h"
#include "game/player/booster_inventory.h"
#include "game/player/owed_proxy.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using MatchGame::Common::BoosterType;
using MatchGame::Scenes::GameProcedure;
using MatchGame::Scenes::MatchGameScene;

// In a level, with the event's bar in sight. Its tasks ask for 60, 90, 120 and more things. They pay 100 coins, 100
// diamonds, and a chest with 150 coins and a magic wand.
struct ActivityRewardDialogTest : GameTest
{
    ActivityRewardDialogTest()
    {
        Preferences::SetInt("next_level", 12);
        StartAtHome();
        AbExperimentManager::Instance().decided.gatherActivity = 0;
        GatherItemActivityMgr::Instance().StartActivity();
        ProcedureBase::Current()->SwitchScene(Constant::Config::CandyScene, false, false, false,
                                              Constant::Config::DressUpScene, -1);
        // The scene is null until the switch has got that far, so it is checked before its
        // procedure is asked for.
        RunUntil([] {
            return MatchGameScene::Instance() && MatchGameScene::Instance()->CheckProcedure(GameProcedure::Playing);
        });
        bar = MatchGameScene::Instance()->gameUi->CollectItemProgreeBar;
        EXPECT_FALSE(bar->Owner().IsActive());
        bar->UpdateData(false);
    }
    // `count` things were collected in this level. `tasksBefore` tasks were completed earlier.
    void Complete(int count, int tasksBefore = 0)
    {
        // The task index has to be set before the count is taken, since it decides which task the
        // things count for: with 2, the next one asks for 120.
        ProxyManager::GatherItemActivityProxy()->SetTaskIndex(tasksBefore);
        auto& event = GatherItemActivityMgrDelegate::Instance();
        event.AddCollectNumInGame(count);
        auto next = Bind(this, [this] { ++wentOn; });
        UIExtension::OpenUIForm(UIFormType::ActivityRewardDialog,
                                ActivityRewardDialogData{next, event.TakeCollectItemInCountTotal(), bar});
        // Four seconds let the dialog play its entrance before a test taps it or looks at its
        // cells.
        Run(4);
    }
    static bool IsShown() { return IsOpen(UIFormType::ActivityRewardDialog); }
    static int Coins() { return ProxyManager::userProxy()->Model().CoinCount; }
    static int Diamonds() { return ProxyManager::userProxy()->Model().DiamondCount; }
    std::string BarText() const { return bar->Find("track/label")->Get<Text>()->GetText(); }

    Ref<GatherItemProgress> bar;
    // Counts how often the dialog or the bar called back. A second call would let the game go on
    // twice, so the tests ask for the exact number.
    int wentOn = 0;
};

TEST_F(ActivityRewardDialogTest, OneTaskPaysAndTheNextOneGoesIntoTheBar)
{
    int coins = Coins();
    // Of the 70 things 60 complete the first task, and the other 10 begin the next one, which asks
    // for 90.
    Complete(70);
    // The reward isn't paid while the dialog is still open.
    EXPECT_EQ(Coins(), coins);
    Tap("ActivityRewardDialog/Pannel");
    // A second request to go on, right after the tap. It must neither pay again nor call back
    // again.
    UIExtension::Get<ActivityRewardDialog>(UIFormType::ActivityRewardDialog)->TapToContinue();
    RunUntil([] { return !IsShown(); });
    EXPECT_EQ(Coins(), coins + 100);
    EXPECT_EQ(wentOn, 1);
    EXPECT_EQ(BarText(), "10/90");
    EXPECT_TRUE(ProxyManager::owedProxy()->Model().debts.empty());
}

TEST_F(ActivityRewardDialogTest, SeveralTasksPayInOneList)
{
    int coins = Coins(), diamonds = Diamonds(), wands = BoosterInventory::GetBoosterCount(BoosterType::MagicWand);
    // These 270 things complete exactly three tasks. Their coins add up to 100 from the first and
    // 150 from the chest, while the diamonds come from the second and the wand from the chest.
    Complete(60 + 90 + 120);
    Tap("ActivityRewardDialog/Pannel");
    RunUntil([] { return !IsShown(); });
    EXPECT_EQ(Coins(), coins + 250);
    EXPECT_EQ(Diamonds(), diamonds + 100);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::MagicWand), wands + 1);
    EXPECT_EQ(wentOn, 1);
}

TEST_F(ActivityRewardDialogTest, AChestOpensAndWhatIsInItIsPaidAlsoWithoutATap)
{
    int coins = Coins(), wands = BoosterInventory::GetBoosterCount(BoosterType::MagicWand);
    // With two tasks behind the player, 120 things complete the third, the one with the chest. Its
    // contents stand in a row of their own in place of the single reward cell.
    Complete(120, 2);
    EXPECT_FALSE(Element("ActivityRewardDialog/RewardCell"));
    EXPECT_TRUE(Element("ActivityRewardDialog/MultiRewardCells/row"));
    // Closed from outside and without a tap, so the payment has to hang on the closing itself.
    UIExtension::CloseUIForm(UIFormType::ActivityRewardDialog);
    EXPECT_EQ(Coins(), coins + 150);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::MagicWand), wands + 1);
}

TEST_F(ActivityRewardDialogTest, TheBarCountsThroughAllTasks)
{
    // The label drops the fraction and says 7, but the filled part keeps it: 7.9 of 10 is 0.79 of
    // the 168 that a full track measures.
    bar->SetProgress(7.9f, 10);
    EXPECT_EQ(BarText(), "7/10");
    EXPECT_NEAR(bar->Find("track/room/filled")->Rect()->Size().x, 0.79f * 168, 0.01f);

    auto& event = GatherItemActivityMgrDelegate::Instance();
    // 105 things fill the first task with 60 and leave 45 for the second.
    event.AddCollectNumInGame(60 + 45);
    auto done = Bind(this, [this] { ++wentOn; });
    bar->MoveProgressMultiTimes(0, event.TakeCollectItemInCountTotal(), done);
    // Each task has a run of its own. After 0.35 s the first one stands full at 60/60 before the
    // bar starts again with the next target, 90.
    Run(0.35);
    EXPECT_EQ(BarText(), "60/60");
    Run(0.75 + 0.2);
    EXPECT_EQ(BarText(), "45/90");
    EXPECT_EQ(wentOn, 1);

    bar->UpdateData(true);
    // No time passes between this call and the check, so after UpdateData(true) the bar must call
    // back at once and not at the end of a movement.
    bar->MoveProgress(0, 5, 10, done);
    EXPECT_EQ(wentOn, 2);
}

} // namespace
} // namespace NerioGame
