/*
 * Plays the end of a chapter, from the last task through the finish scene and the reward box to
 * the next story, and makes sure that the reward is paid once. The fixture's helpers act on the
 * live player model and the running procedure. UseTestStory has to come before StartAtHome, and
 * the model is changed after it. What was already paid is kept by ChapterReward, which one test
 * sets by hand and another carries over two restarts through preferences on disk.
 */
#include "engine/io/preferences.h"
#include "engine/render/screen.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/finish/procedure_chapter_finish_scene.h"
#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/chapter_reward/chapter_complete_reward_dialog.h"
#include "game/home/chapter_reward/chapter_reward.h"
#include "game/home/chapter_reward/spare/chapter_complete_reward_dialog_exp.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/story/procedure_story.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using Form = UIFormType;

// The first chapter of the story for tests ends in a finish scene.
struct ChapterEndTest : GameTest
{
    // Asks for the proxy on each call, so no test holds on to one across a Restart.
    static UserProxy& Player() { return *ProxyManager::userProxy(); }
    static void OpenClubs()
    {
        auto& line = Player().Model().StoryLineConfig;
        // Inserts four zeros at the front, so the part that is being played stays the last entry.
        line.insert(line.begin(), 4, 0); // parts that were played before
    }
    // Buys the tasks list by list until the finish scene runs. CheckNeedSwitchTaskList brings the
    // next list or ends the chapter, and the short run gives the procedure time to change. A
    // failed ASSERT leaves just this helper, not the test that called it.
    void DoAllTasks()
    {
        auto& chapters = DressUpManager::Instance();
        Player().AddCoin(1000, false);
        while (!GameEntry::Procedure()->Is<ProcedureChapterFinishScene>()) {
            while (!chapters.CurrentTaskList.empty())
                ASSERT_TRUE(chapters.RemoveTask(DressUpTaskItem(chapters.CurrentTaskList.front())));
            chapters.CheckNeedSwitchTaskList(true, true);
            Run(0.2);
        }
    }
    void TapReward()
    {
        // The wait after the tap lets the box finish its movement, so that the next tap counts.
        Tap("ChapterFinishRewardDialog/Background");
        Run(1.1);
    }
};

TEST_F(ChapterEndTest, FinishSceneThenRewardThenStory)
{
    UseTestStory();
    StartAtHome();
    OpenClubs();
    DoAllTasks();
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureDressUpScene>(); }, 12);
    RunUntil([] { return IsOpen(Form::ChapterFinishRewardDialog); }, 3);
    Run(0.5);
    EXPECT_FALSE(IsOpen(Form::TaskDialog));
    TapAt({200, 300}); // too early: the box is still flying in
    Run(1.5);
    EXPECT_EQ(Player().Model().DiamondCount, 0);

    TapReward(); // it opens
    EXPECT_TRUE(Element("ChapterFinishRewardDialog/Panel/DiamondImage"));
    // The diamonds are on the account right after this tap, before any time passes. What flies
    // afterwards is just for show, and a further tap adds nothing.
    Tap("ChapterFinishRewardDialog/Background");
    EXPECT_EQ(Player().Model().DiamondCount, 300);
    EXPECT_EQ(Player().Model().SliverCoinCount, 10);
    EXPECT_TRUE(EnergyCDManager::Instance().IsInNoConsumeStatus());
    TapAt({200, 300}); // one tap too many
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureStory>(); }, 10);
    EXPECT_EQ(Player().Model().DiamondCount, 300);
    EXPECT_EQ(Player().Model().ChapterID, 2);
    EXPECT_FALSE(IsOpen(Form::ChapterFinishRewardDialog));
}

// The game was closed after the second tap. At the next start, only the clothes from the chapter's tasks are shown
// again.
TEST_F(ChapterEndTest, ARewardThatWasPaidIsNotPaidAgain)
{
    StartAtHome();
    MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(WardrobeExperimentManager::WardrobeUnlockLevel);
    Player().Model().StoryLineConfig = {11, 12, 13, 14, 15, 1}; // the wardrobe is open in this part
    Player().Model().FinishTaskIDs = {5, 7};
    Player().SetSkinPath(1, ChangeSectionTypeDressUp, DressUpTypeShirt, "cloth/tee-white");
    Player().GetCharacter(1)->putAside = {"shoes/flats-tan"}; // they were taken off for a gown
    // Stands for what the earlier run left behind. It must be set before the dialog opens, which
    // then shows the clothes but pays no diamonds.
    ChapterReward::SetReached(ChapterReward::Paid);
    ChapterCompleteRewardDialog::Open({100, 300, 0});
    Run(2);
    TapReward();
    ASSERT_TRUE(Element("ChapterFinishRewardDialog/Panel2/SkinCellParent/SkinCell"));
    TapReward();
    RunUntil([] { return Player().Model().status == UserModel::Story; }, 2);
    EXPECT_EQ(Player().Model().DiamondCount, 0);
}

TEST_F(ChapterEndTest, WhoeverLeavesTheGameInTheMiddleIsPaidOnce)
{
    TestFolder folder;
    // Puts the save into a folder that outlives the Restart below.
    Preferences::Open(folder / "player");
    UseTestStory();
    StartAtHome();
    DoAllTasks();
    for (int visit = 0; visit < 2; ++visit) { // the game is killed in the finish scene, then while the diamonds fly
        // Writes what is still pending, or the restarted game would read an older state.
        Preferences::FlushAndWait();
        Restart(folder / "player");
        Screen::SetSize(375, 812);
        UseTestStory();
        StartAtHome();
        Tap("MainPageUI/BottomMainArea/TaskBtn");
        RunUntil([] { return IsOpen(Form::ChapterFinishRewardDialog); }, 3);
        Run(2);
        TapReward();
        // The first visit pays the 300 and is then cut off by the next Restart. The second visit
        // makes just the opening tap, still finds 300 and goes on to the story.
        if (visit == 0) Tap("ChapterFinishRewardDialog/Background");
        EXPECT_EQ(Player().Model().DiamondCount, 300);
    }
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureStory>(); }, 10);
}

TEST_F(ChapterEndTest, TheOtherLayoutPaysCoinsWithOneTap)
{
    StartAtHome();
    ChapterCompleteRewardDialogExp::Open({100, 300, 0});
    Run(2);
    for (int tap = 0; tap < 2; ++tap) {
        Tap("ChapterFinishRewardDialogExp/Background");
        Run(1.1);
    }
    // Counted after both taps, so a second payment would show in the sum.
    EXPECT_EQ(Player().Model().CoinCount, 100 + 300);
    RunUntil([] { return Player().Model().status == UserModel::Story; }, 3);
}

} // namespace
} // namespace NerioGame
