#include <gmock/gmock.h>

#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/finish/procedure_chapter_finish_scene.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/procedure_dress_up_scene.h"
#include "game/player/user_proxy.h"
#include "game/story/procedure_story.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using ::testing::ElementsAre;

// Goes through the chapters of the story for tests as players do, but buys without dialogs.
struct TestStoryTest : GameTest
{
    TestStoryTest()
    {
        UseTestStory();
        StartAtHome();
        Player().AddCoin(10'000, false);
    }

    static UserProxy& Player() { return *ProxyManager::userProxy(); }
    static DressUpManager& Manager() { return DressUpManager::Instance(); }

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
    EXPECT_EQ(Player().Model().ChapterID, 3);
}

} // namespace
} // namespace NerioGame
