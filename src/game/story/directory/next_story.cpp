/*
 * Moves the player from the dress-up scene into a story. Begin settles the unlocking task first,
 * then brings the task list up to date, shows the player's chapter and preloads the following
 * story.
 */
#include "game/story/directory/next_story.h"

#include <string>

#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/tasks/task_price.h"
#include "game/framework/constant.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/scenes/scene_transition.h"

namespace NerioGame {

bool NextStory::Begin(const std::optional<DressUpTaskItem>& task)
{
    auto& chapters = DressUpManager::Instance();
    // The order counts: the price is read only from a task that exists, and RemoveTask comes last,
    // so an unaffordable task stays in the list. Without a task all of this is skipped.
    if (task && (!task->Task || !PriceOf(*task->Task).IsCovered() || !chapters.RemoveTask(*task))) return false;
    chapters.CheckNeedSwitchTaskList(false, false);
    Show(ProxyManager::userProxy()->Model().ChapterID);
    chapters.PreloadNextStory();
    return true;
}

void NextStory::Show(int32_t chapter, int32_t replayChapter)
{
    using Scene = Constant::Config;
    SceneTransition::Instance().PerformTransition(std::string(Scene::StoryScene), 0,
                                                  ProcedureBase::SwitchFrom(Scene::DressUpScene, false, replayChapter),
                                                  chapter);
}

} // namespace NerioGame
