/*
 * Moves the player through tasks and chapters without playing them. DoTask is the basic step,
 * DoGroup repeats it for the current list and DoChapter repeats that for the remaining groups.
 * EndChapter and GoToChapter skip the steps and set the progress directly. DressUpManager holds
 * the current chapter and its task list, while the player's model holds the group number, so both
 * have to stay in step.
 */
#include "game/settings/debug/story_tools.h"

#include <string>
#include <vector>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"
#include "game/framework/command_log.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/main_page_ui.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/scenes/scene_transition.h"

namespace NerioGame {

using SceneKey = Constant::Config;

static UserModel& Player()
{
    return ProxyManager::userProxy()->Model();
}

static int32_t GroupCount()
{
    auto& chapter = DressUpManager::Instance().CurrentConfigModel;
    // Without a loaded chapter the count is 0, so DoChapter runs no round and EndChapter returns
    // early.
    return chapter ? static_cast<int32_t>(chapter->sections.size()) : 0;
}

// --- Tasks

static void Wear(const DressUpTaskItem& item)
{
    auto her = CharacterAssetLoader::CurrentCharacter();
    if (!her) return;
    const DRTasks& task = *item.Task;
    std::vector<std::string> paths;
    Ptr<DRSkins> severalAtOnce;
    for (auto& skin : item.Skins) {
        paths.push_back(skin->SkinPath);
        if (skin->IsMultiSkin) severalAtOnce = skin;
    }
    bool isWorn = task.TaskType == TaskTypeNormal || task.TaskType == TaskTypeOneTime;
    // A skin that covers several parts goes first and is put on by itself; the collected paths are
    // then not used. Otherwise only normal and one-time tasks with at least one skin change her
    // look. In all other cases nothing is confirmed.
    if (severalAtOnce)
        her->MultiChangeSkin(severalAtOnce, item.Task);
    else if (isWorn && !paths.empty())
        her->ChangeSkin(task.SceneType, task.Type, paths, {}, nullptr, {}, true);
    else
        return;
    her->ConfirmSkin(Player().CurrentCharacter->characID);
}

void StoryTools::DoTask()
{
    auto& chapter = DressUpManager::Instance();
    if (!chapter.CurrentTaskList.empty()) {
        // A copy, because RemoveTask takes the task off the list while Wear still needs it.
        DressUpTaskItem item = chapter.CurrentTaskList.front();
        const DRTasks& task = *item.Task;
        int32_t price = chapter.GetRealUnlockCost(task.Id, task.UnlockCost, task.UnlockCostExp);
        // The price is given as coins before the task is removed, so that doing it costs the
        // player nothing.
        ProxyManager::userProxy()->AddCoin(price, true);
        chapter.RemoveTask(item);
        Wear(item);
    }
    // Also runs when the list was already empty, so a finished group can still give way to the
    // next.
    chapter.CheckNeedSwitchTaskList(true, true);
}

void StoryTools::DoGroup()
{
    // The number of tasks is taken once, before the first is done. DoTask may bring in the next
    // group's list, and a loop until the list is empty would run on into it. With three tasks left
    // there are three rounds.
    for (size_t left = DressUpManager::Instance().CurrentTaskList.size(); left > 0; --left) DoTask();
}

void StoryTools::DoChapter()
{
    for (int32_t group = Player().TaskListGroupID; group < GroupCount(); ++group) DoGroup();
}

void StoryTools::EndChapter()
{
    if (GroupCount() == 0) return;
    DressUpManager::Instance().CurrentTaskList.clear();
    // Group numbers start at 0, so with five sections the last is 4. The list is emptied first, so
    // that the check below finds this last group finished.
    Player().TaskListGroupID = GroupCount() - 1;
    DressUpManager::Instance().CheckNeedSwitchTaskList(true, true);
}

void StoryTools::ShowTask(int32_t id)
{
    auto task = GameEntry::DataTable()->Get<DRTasks>().Find(id);
    auto home = MainPageUI::Current();
    if (task && home) home->RouteToSkinView({.Skins = DressUpManager::SkinsOf(*task), .Task = task});
}

// --- Chapters

void StoryTools::GoToChapter(int32_t part)
{
    auto& line = StoryLineManager::Instance();
    // Tested before anything is written, so an unknown chapter leaves the progress as it was.
    if (StoryLineManager::GetStoryLineIndex(part) < 0) {
        Log::Warning("The player's story has no chapter {0}", part);
        return;
    }
    auto player = ProxyManager::userProxy();
    StoryLineManager::ReplaceStoryLineHistory(StoryLineManager::GetStoryLineUpTo(part));
    line.SetCurrentStoryPart(part);
    // Has to follow SetCurrentStoryPart, since the answer depends on the part just set.
    if (!line.IsLastStoryPart()) player->SetIsReachAllStroyEnd(false);
    player->Model().CurrentCharacter->cacheSpecialSpineSkinList.clear();
    // The new progress is saved before the chapter is switched and the scene loaded again.
    player->Save();
    DressUpManager::Instance().SwitchChapterOrTaskGroup(true, false);
    SceneTransition::Instance().PerformTransition(std::string(SceneKey::DressUpScene), 0.1f,
                                                  ProcedureBase::SwitchFrom(SceneKey::DressUpScene));
    CommandLog::AppendCommand(Format("跳转章节到{0}", part));
    CommandLog::AppendCommand(Format("当前ChapterHistroy{0}", line.HistoryText));
}

} // namespace NerioGame
