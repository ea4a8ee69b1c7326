/*
 * Plays the end of a chapter from the home scene and checks which procedure follows: the finish
 * scene if the chapter has one, otherwise the story.
 */
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/finish/procedure_chapter_finish_scene.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/story/procedure_story.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

struct ChapterEndTest : GameTest
{
    // Asks a second time while the cover comes down: the chapter must end once.
    void EndChapter(bool hasFinishScene)
    {
        StartAtHome();
        auto& manager = DressUpManager::Instance();
        // No open tasks and a group number equal to the count of sections put the player behind
        // the last section, so the next check has to end the chapter.
        manager.CurrentTaskList.clear();
        ProxyManager::userProxy()->SetTaskListGroupID(
            static_cast<int32_t>(manager.CurrentConfigModel->sections.size()));
        manager.CurrentConfigModel->hasChapterFinishScene = hasFinishScene;
        for (int i = 0; i < 3; ++i) {
            // Each request must answer true, also while the switch is already under way.
            EXPECT_TRUE(manager.CheckNeedSwitchTaskList(true, true));
            Run(0.1);
        }
    }
};

TEST_F(ChapterEndTest, IsCelebrated)
{
    EndChapter(true);
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureChapterFinishScene>(); }, 2);
}

TEST_F(ChapterEndTest, LeadsIntoTheStory)
{
    EndChapter(false);
    RunUntil([] { return GameEntry::Procedure()->Is<ProcedureStory>(); }, 3);
}

} // namespace
} // namespace NerioGame
