/*
 * Plays a chapter through from the home page and follows the guide that leads a new player into
 * the first level. The tests tap elements and then wait for a condition with a time limit, since
 * the animations in between differ in length from task to task. Saved player data is written
 * before the start, which reads it.
 */
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/dressup/finish/procedure_chapter_finish_scene.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/main_page_ui.h"
#include "game/player/user_proxy.h"
#include "game/ui/guides/new_player_guide_ui.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/game/players.h"

namespace NerioGame {
namespace {

struct ChapterTest : GameTest
{
    // The button alone doesn't prove that she is home, because the task dialog opens over the
    // page.
    static bool IsHome() { return Element("MainPageUI/BottomMainArea/TaskBtn") && !IsOpen(UIFormType::TaskDialog); }
    static bool IsOver() { return GameEntry::Procedure()->Is<ProcedureChapterFinishScene>(); }
};

// The chapter has two tasks with choices and three without. All are bought, chosen and watched as by a player.
TEST_F(ChapterTest, IsPlayedFromItsFirstTaskToItsReward)
{
    UseTestStory();
    StartAtHome();
    auto page = UIExtension::Get<MainPageUI>(UIFormType::MainPageUI);
    // A reference into the player's model, so the size checked below grows with each purchase.
    const auto& done = ProxyManager::userProxy()->Model().FinishTaskIDs;
    for (size_t task = 1; task <= 5; ++task) {
        Tap("MainPageUI/BottomMainArea/TaskBtn");
        RunUntil([] { return Element("TaskDialog/CellContain/TaskCell/Button") != nullptr; }, 3);
        Run(2.5); // the task that was bought before gets its stamp
        Tap("TaskDialog/CellContain/TaskCell/Button");
        RunUntil(Bind(this, [&] { return done.size() == task; }), 3);
        Run(1);
        // Tasks without a choice skip this part and go straight on to their scene.
        if (Element("MainPageUI/ChangeSkinView")) {
            page->CellContain()->GetBelow<HomeTaskSkinCell>()->Click();
            Run(0.5);
            page->ConfirmChangeSkinView();
        }
        // After the fifth task the finish scene may come instead of home, so either one ends the
        // wait.
        RunUntil([] { return IsHome() || IsOver(); }, 30);
        Run(3);
    }
    RunUntil(&IsOver, 10);
    RunUntil([] { return IsOpen(UIFormType::ChapterFinishRewardDialog); }, 15);
}

TEST_F(ChapterTest, ANewPlayerIsLedFromTheFirstTaskIntoALevel)
{
    UserModel fresh;
    // Has to pay for the first task, which is bought below before any level was played.
    fresh.CoinCount = 100;
    fresh.LiveCount = 5;
    fresh.ChapterID = fresh.StoryLineID = 1;
    fresh.StroyLineHistroy = fresh.StoryLineConfig = {1};
    Preferences::SetText("UserProxy", WriteJson(fresh));
    StartAtHome();
    Tap("MainPageUI/BottomMainArea/TaskBtn");
    RunUntil([] { return NewPlayerGuideUI::IsShowing(); }, 3);
    Run(0.3);
    Tap("TaskDialog/CellContain/TaskCell/Button");
    RunUntil([] { return Element("MainPageUI/ChangeSkinView/TaskSkinCellParent/TaskSkinCell") != nullptr; }, 3);
    Tap("MainPageUI/ChangeSkinView/TaskSkinCellParent/TaskSkinCell");
    UIExtension::Get<MainPageUI>(UIFormType::MainPageUI)->ConfirmChangeSkinView();
    // The guide has to appear a second time, now on the way into the level.
    RunUntil([] { return NewPlayerGuideUI::IsShowing(); }, 8);
    Run(0.1);
    Tap("MainPageUI/BottomMainArea/3MatchBtn");
    Run(1);
    EXPECT_TRUE(IsOpen(UIFormType::LevelGoalDialog));
}

TEST_F(ChapterTest, WhoLeftBeforeTheFirstLevelIsLedThereAtTheNextStart)
{
    UserModel player = PlayerInChapter(1);
    // The saved status is the one of a player who finished the first task but hasn't entered a
    // level.
    player.newUserGuideStatus = UserModel::MatchGameEntry1;
    Preferences::SetText("UserProxy", WriteJson(player));
    // Start() takes the ordinary way into the game, so the agreement is marked as accepted
    // beforehand.
    Preferences::SetBool(Constant::Setting::EULA, true);
    Start();
    RunUntil([] { return NewPlayerGuideUI::IsShowing(); }, 5);
    Run(0.5);
    Tap("MainPageUI/BottomMainArea/3MatchBtn");
    Run(1);
    EXPECT_TRUE(IsOpen(UIFormType::LevelGoalDialog));
}

} // namespace
} // namespace NerioGame
