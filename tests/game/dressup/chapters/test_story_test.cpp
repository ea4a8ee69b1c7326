/*
 * Plays whole chapters in the running game, from the home screen to the scene that follows the
 * last task. BuyGroup only buys, and lets the manager move on once a group is empty. PlayChangesOf
 * also sends the tasks through the main page and waits for each change to finish, which shows that
 * none of them hangs.
 */
#include <gmock/gmock.h>

#include "engine/io/preferences.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/finish/procedure_chapter_finish_scene.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/main_page_ui.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/player/user_proxy.h"
#include "game/story/procedure_story.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using ::testing::ElementsAre;

// Plays the chapters of the tests' own story as players do, but buys tasks without any dialog.
struct TestStoryTest : GameTest
{
    TestStoryTest()
    {
        // The story has to be in place before home starts, because home opens with the player's
        // chapter.
        UseTestStory();
        StartAtHome();
        Player().AddCoin(10'000, false);
    }

    static UserProxy& Player() { return *ProxyManager::userProxy(); }
    static DressUpManager& Manager() { return DressUpManager::Instance(); }

    // Buys the open group from the front and returns the ids in that order. The check at the end
    // opens the next group or, after the last one, ends the chapter. Each call therefore stands
    // for one group.
    std::vector<int> BuyGroup()
    {
        std::vector<int> bought;
        while (!Manager().CurrentTaskList.empty()) {
            DressUpTaskItem task = Manager().CurrentTaskList.front();
            EXPECT_TRUE(Manager().RemoveTask(task));
            bought.push_back(task.Task->Id);
        }
        Manager().CheckNeedSwitchTaskList(true, true);
        return bought;
    }

    // Plays the part's tasks that have neither a choice nor a dialog, on its own character.
    std::vector<int> PlayChangesOf(int part)
    {
        Player().SetChapterID(part);
        Manager().SwitchChapterOrTaskGroup(true, false);
        ProcedureBase::Current()->SwitchScene(Constant::Config::DressUpScene, true, false, false,
                                              Constant::Config::DressUpScene, -1);
        Run(1);
        std::vector<int> played;
        // The last task may lead out of the dress-up scene, so the loop also ends when another
        // procedure has taken over.
        while (GameEntry::Procedure()->Is<ProcedureDressUpScene>() && !Manager().CurrentTaskList.empty()) {
            DressUpTaskItem task = Manager().CurrentTaskList.front();
            EXPECT_TRUE(Manager().RemoveTask(task));
            // Such a task has no change to play, so the loop itself must ask for the next group.
            // In part 1, tasks 1 and 2 are of this kind. The check after 2 opens 3, 4 and 5, and
            // only those are returned.
            if (task.Task->TaskType == TaskTypeNormal) {
                Manager().CheckNeedSwitchTaskList(false, false);
                continue;
            }
            UIExtension::Get<MainPageUI>(UIFormType::MainPageUI)->RouteToSkinView(task);
            // The entry is there as long as the change is under way.
            RunUntil([] { return !Preferences::Has("task_underway"); }, 10);
            played.push_back(task.Task->Id);
        }
        return played;
    }
};

TEST_F(TestStoryTest, ChaptersEndInTheFinishSceneOrInTheStory)
{
    EXPECT_THAT(BuyGroup(), ElementsAre(1, 2));
    EXPECT_THAT(BuyGroup(), ElementsAre(3, 4, 5));
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureChapterFinishScene>(); });

    Player().SetChapterID(2);
    Manager().SwitchChapterOrTaskGroup(true, false);
    EXPECT_THAT(BuyGroup(), ElementsAre(11, 12, 13, 14, 15));
    EXPECT_THAT(BuyGroup(), ElementsAre(16, 17, 18));
    EXPECT_THAT(BuyGroup(), ElementsAre(19));
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureStory>(); });
    // The chapter has already moved on when the story begins.
    EXPECT_EQ(Player().Model().ChapterID, 3);
}

TEST_F(TestStoryTest, ChangesThatSimplyHappenComeToAnEnd)
{
    EXPECT_THAT(PlayChangesOf(1), ElementsAre(3, 4, 5));
}

TEST_F(TestStoryTest, ChangesOfARoomComeToAnEnd)
{
    EXPECT_THAT(PlayChangesOf(3), ElementsAre(22, 23));
}

} // namespace
} // namespace NerioGame
