/*
 * Checks the share of finished tasks that is reported for a chapter. The previous chapter's config
 * decides whether its tasks count as well, and the player's finished tasks are counted against the
 * total.
 */
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/tasks/main_page_task_check.h"
#include "tests/game/dressup/dressing_fixture.h"

namespace NerioGame {
namespace {

struct ChapterProgressTest : DressingFixture
{
    static DressUpChapterConfigModel Chapter(int tasks, bool hasFinishScene = false)
    {
        DressUpChapterConfigModel chapter;
        chapter.sections.resize(1);
        chapter.sections[0].list.resize(static_cast<size_t>(tasks));
        chapter.hasChapterFinishScene = hasFinishScene;
        return chapter;
    }
};

TEST_F(ChapterProgressTest, APartWithoutAFinishSceneGoesOnInTheNextOne)
{
    // Without a finish scene, the previous part's tasks count as done: (6 + 2) / (6 + 10) = 0.5.
    // With one, only 2 / 10 remain. Three of two is capped at 1, and a chapter without tasks gives
    // 0 instead of a division by zero.
    struct
    {
        int previous;
        bool hadFinishScene;
        int tasks, done;
        float progress;
    } cases[] = {
        {6, false, 10, 2, 0.5f}, {6, true, 10, 2, 0.2f}, {0, true, 50, 29, 0.58f},
        {0, true, 2, 2, 1},      {0, true, 2, 3, 1},     {0, true, 0, 0, 0},
    };
    LoadTable<DRTasks>({Task(99, 0, 0, {})});
    for (auto& at : cases) {
        DressUpManager::Instance().LastConfigModel = Chapter(at.previous, at.hadFinishScene);
        DressUpManager::Instance().CurrentConfigModel = Chapter(at.tasks);
        // The same id is repeated, as only the number of entries matters here.
        Model().FinishTaskIDs.assign(static_cast<size_t>(at.done), 99);
        EXPECT_EQ(MainPageTaskCheck::GetChapterTaskProgress(), at.progress) << at.done << " of " << at.tasks;
    }
    Model().FinishTaskIDs = {99};
    DressUpManager::Instance().CurrentConfigModel = Chapter(2);
    // One of two tasks would give 0.5, but the end of the whole story overrides it.
    Model().IsReachAllStroyEnd = true;
    EXPECT_EQ(MainPageTaskCheck::GetChapterTaskProgress(), 0);
}

} // namespace
} // namespace NerioGame
