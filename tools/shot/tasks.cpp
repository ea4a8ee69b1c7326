/*
 * Brings the game to a given task or part by doing the earlier tasks one after the other, and
 * opens or shows single tasks. GoToTask and GoToPart replay parts in order through PlayPart,
 * because what she wears in one part can decide which skins the next one offers. The other
 * functions read a part's tasks or act on the current character and leave the replaying to those
 * two.
 */
#include "tasks.h"

#include <algorithm>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_story_task_db.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"
#include "game/dressup/character_asset_loader.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/home/main_page_ui.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/scenes/procedure_base.h"
#include "game/ui/ui_extension.h"

using namespace engine;
using namespace NerioGame;

static bool IsSmallGame(const DRTasks& task)
{
    constexpr int32_t games[] = {TaskTypeDinner, TaskTypeNailArt, TaskTypePumpkin, TaskTypeSpecialTask,
                                 TaskTypeSpecialClickTask};
    return std::ranges::find(games, task.TaskType) != std::end(games);
}

namespace {

// Reads the parts in the order of the table and gives the first that has the task, or 0 if none
// has it.
int32_t PartWith(int32_t task)
{
    for (DRStoryTaskDB* part : GameEntry::DataTable()->Get<DRStoryTaskDB>().Rows()) {
        auto chapter = DressUpManager::ReadChapter(CharacterAssetLoader::LoadTaskData(part->Id));
        for (auto& group : chapter->sections) {
            if (std::ranges::count(group.list, task, &DressUpRowModel::taskId) > 0) return part->Id;
        }
    }
    return 0;
}

// Without its animation. Small games leave nothing on her but polish.
void Do(const DressUpTaskItem& item)
{
    auto her = CharacterAssetLoader::CurrentCharacter();
    const DRTasks& task = *item.Task;
    // Of the small games only nail art goes on from here, and only if it has skins.
    if (item.Skins.empty() || (IsSmallGame(task) && task.TaskType != TaskTypeNailArt)) return;
    // A task of this type puts on all its skins together, so there is nothing to choose.
    if (task.TaskType == TaskTypeOneTime) {
        std::vector<std::string> paths;
        for (auto& skin : item.Skins) paths.push_back(skin->SkinPath);
        her->ChangeSkin(task.SceneType, task.Type, paths, {}, item.Task);
        return;
    }
    // "-1.0" marks a skin that depends on no other. Any other path must already be on her. The
    // first skin that passes is taken, and if none does, she stays as she is.
    auto isOffered = [&](auto& skin) { return skin->RelySkinPath == "-1.0" || her->HasSkinPath(skin->RelySkinPath); };
    auto chosen = std::ranges::find_if(item.Skins, isOffered);
    if (chosen == item.Skins.end()) return;
    her->SingleChangeSkin(*chosen, item.Task);
    her->ConfirmSkin(her->characterID);
    her->ResetLastSkins();
}

// Does its tasks up to one, or all of them. She keeps some of what she wore in the part before.
void PlayPart(int32_t part, int32_t end = 0)
{
    auto& chapters = DressUpManager::Instance();
    StoryLineManager::Instance().SetCurrentStoryPart(part);
    chapters.SwitchChapterOrTaskGroup(true, false);
    CharacterAssetLoader::SpawnCharacter();
    for (auto& group : chapters.CurrentConfigModel->sections) {
        for (auto& row : group.list) {
            // With the default of 0 the part is meant to run to its end. Stopping at a task leaves
            // that task undone and skips the last step below, so only a finished part records her
            // look.
            if (row.taskId == end) return;
            auto task = GameEntry::DataTable()->Get<DRTasks>().Find(row.taskId);
            Do({.Skins = DressUpManager::SkinsOf(*task), .Task = task});
            ProxyManager::userProxy()->AddFinishTask(row.taskId);
        }
    }
    auto& player = ProxyManager::userProxy()->Model();
    ProxyManager::userProxy()->AddCharacterInChapter(part, *player.CurrentCharacter);
}

} // namespace

void GoToTask(int id)
{
    int32_t last = PartWith(id);
    // The id is passed to every part, but only the last contains it, so the earlier ones are
    // played in full.
    for (int32_t part = 1; part <= last; ++part) PlayPart(part, id);
    ProcedureBase::Current()->SwitchScene(Constant::Config::DressUpScene, true, false, false,
                                          Constant::Config::DressUpScene, -1);
}

void GoToPart(int number)
{
    // The part itself isn't played: for 3, parts 1 and 2 are done and 3 becomes the current one.
    // For 1 nothing is played.
    for (int32_t part = 1; part < number; ++part) PlayPart(part);
    StoryLineManager::Instance().SetCurrentStoryPart(number);
}

std::vector<int> SmallGamesBefore(int id)
{
    std::vector<int> games;
    auto chapter = DressUpManager::ReadChapter(CharacterAssetLoader::LoadTaskData(PartWith(id)));
    for (auto& group : chapter->sections) {
        for (auto& row : group.list) {
            // Stops before the task itself, so a small game is never in its own list.
            if (row.taskId == id) return games;
            if (IsSmallGame(*GameEntry::DataTable()->Get<DRTasks>().Find(row.taskId))) games.push_back(row.taskId);
        }
    }
    return games;
}

void OpenTask(int id)
{
    auto task = GameEntry::DataTable()->Get<DRTasks>().Find(id);
    if (!task) throw Error(Format("there is no task {0}", id));
    UIExtension::Get<MainPageUI>(UIFormType::MainPageUI)
        ->RouteToSkinView({.Skins = DressUpManager::SkinsOf(*task), .Task = task});
}

void ShowTask(int id, int choice)
{
    auto task = GameEntry::DataTable()->Get<DRTasks>().Find(id);
    if (!task) throw Error(Format("there is no task {0}", id));
    if (IsSmallGame(*task)) return OpenTask(id);
    std::vector<Ptr<DRSkins>> skins;
    std::vector<std::string> paths;
    for (int32_t skinId : task->SkinsArr) {
        auto skin = GameEntry::DataTable()->Get<DRSkins>().Find(skinId);
        if (!skin) throw Error(Format("task {0} offers a skin {1}, which isn't there", id, skinId));
        skins.push_back(skin);
        paths.push_back(skin->SkinPath);
    }
    auto her = CharacterAssetLoader::CurrentCharacter();
    // Only a normal task with skins has a choice; the others put on all their paths at once and
    // ignore the number.
    if (task->TaskType != TaskTypeNormal || skins.empty())
        return her->ChangeSkin(task->SceneType, task->Type, paths, {}, task);

    // The choice counts only the skins that fit what she wears, so the same number can mean
    // another skin after other earlier choices.
    std::erase_if(skins,
                  [&](auto& skin) { return skin->RelySkinPath != "-1.0" && !her->HasSkinPath(skin->RelySkinPath); });
    // A number that is too high takes the last skin: with 3 left, 7 becomes index 2. With none
    // left, at() throws.
    auto& chosen = skins.at(std::min(static_cast<size_t>(choice), skins.size() - 1));
    her->SingleChangeSkin(chosen, task);
    // Some skins are to be confirmed only after their animation, so they are left open here.
    if (!chosen->ConfirmSkinAfterAnimation) her->ConfirmSkin(her->characterID);
    if (!her->ShouldPlayMakeUpAnimation()) return;
    her->ResetLastSkins();
    her->PlayMakeUpAnimation({});
}

// Pairs each task of a part with the number of choices worth showing, or 0 where there is nothing
// to choose.
std::vector<std::pair<int, int>> ChoicesOf(int part)
{
    std::vector<std::pair<int, int>> choices;
    auto chapter = DressUpManager::ReadChapter(CharacterAssetLoader::LoadTaskData(part));
    if (!chapter) return {};
    for (auto& group : chapter->sections) {
        for (auto& row : group.list) {
            auto task = GameEntry::DataTable()->Get<DRTasks>().Find(row.taskId);
            auto skins = DressUpManager::SkinsOf(*task);
            auto isFree = [](auto& skin) { return skin->RelySkinPath == "-1.0"; };
            bool isChoice = task->TaskType == TaskTypeNormal && skins.size() > 1;
            int free = static_cast<int>(std::ranges::count_if(skins, isFree)); // of the others, one follows from before
            // Two free skins and one that depends on another give 2. If all depend on earlier
            // ones, the count is raised to 1, as the task is still a choice.
            choices.emplace_back(row.taskId, isChoice ? std::max(free, 1) : 0);
        }
    }
    return choices;
}
