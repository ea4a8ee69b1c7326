/*
 * Turns task counts into the progress of a chapter, from 0 to 1. CountTasks gives the total,
 * GetChapterTaskProgress sets the finished tasks against it, and GetProgressAtStartOf works out
 * ahead where the next part will begin. Nothing is kept between calls.
 */
#include "game/dressup/tasks/main_page_task_check.h"

#include <algorithm>

#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

static int32_t TasksOf(const DressUpChapterConfigModel& chapter)
{
    int32_t tasks = 0;
    for (auto& section : chapter.sections) tasks += static_cast<int32_t>(section.list.size());
    return tasks;
}

MainPageTaskCheck::Count MainPageTaskCheck::CountTasks()
{
    auto& current = DressUpManager::Instance().CurrentConfigModel;
    auto& last = DressUpManager::Instance().LastConfigModel;
    Count count;
    if (last && !last->hasChapterFinishScene) count.carried = TasksOf(*last);
    count.total = count.carried + (current ? TasksOf(*current) : 0);
    return count;
}

float MainPageTaskCheck::GetChapterTaskProgress()
{
    const UserModel& player = ProxyManager::userProxy()->Model();
    if (player.IsReachAllStroyEnd || DressUpManager::Instance().IsComingSoon()) return 0;
    Count count = CountTasks();
    if (count.total == 0) return 0;
    // With 4 tasks carried over, 6 in the present chapter and 2 finished, this is 6 of 10, so the
    // progress is 0.6.
    int32_t done = count.carried + static_cast<int32_t>(player.FinishTaskIDs.size());
    // More finished ids than tasks would give a value above 1, so that case ends here.
    if (done > count.total || HasFinishChapterOrNewStoryTask()) return 1;
    return static_cast<float>(done) / static_cast<float>(count.total);
}

float MainPageTaskCheck::GetProgressAtStartOf(int32_t nextPart)
{
    auto& ending = DressUpManager::Instance().CurrentConfigModel;
    if (!ending || ending->hasChapterFinishScene) return 0;
    auto next = DressUpManager::ReadChapter(CharacterAssetLoader::LoadTaskData(nextPart));
    if (!next) return 0;
    int32_t carried = TasksOf(*ending);
    // If this part has 4 tasks and the next 6, it begins at 0.4, which matches what
    // GetChapterTaskProgress counts once that part is current with nothing finished. The max
    // avoids dividing by zero when neither has tasks.
    return static_cast<float>(carried) / static_cast<float>(std::max(carried + TasksOf(*next), 1));
}

bool MainPageTaskCheck::HasFinishChapterOrNewStoryTask()
{
    // In the last part such a task doesn't fill the bar early; the count alone decides.
    if (StoryLineManager::Instance().IsLastStoryPart()) return false;
    return std::ranges::any_of(ProxyManager::userProxy()->Model().FinishTaskIDs, [](int32_t id) {
        auto task = GameEntry::DataTable()->Get<DRTasks>().Find(id);
        return task && (task->TaskType == TaskTypeFinishChapter || task->TaskType == TaskTypeNewStory);
    });
}

} // namespace NerioGame
