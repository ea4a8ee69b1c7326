/*
 * Keeps the task lists of the player's chapter in step with the player's record.
 * SwitchChapterOrTaskGroup reads the chapter's file, numbers its tasks, resets the record where a
 * chapter begins and fills CurrentTaskList from the present group. RemoveTask takes a task off
 * that list and records it as done and paid. Finished tasks, shown prices and the group number are
 * kept in the record, so FillTaskList can build the list anew from it.
 */
#include "game/dressup/chapters/dress_up_manager.h"

#include <algorithm>
#include <exception>

#include "engine/core/log.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_skins.h"
#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/wardrobe_history.h"
#include "game/dressup/character_asset_loader.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/story_directory_model.h"
#include "game/player/story_line_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/currency_events.h"
#include "game/shop/vip/global_vip_data_manager.h"

namespace NerioGame {

namespace {

using Event = Constant::Event;

UserModel& Player()
{
    return ProxyManager::userProxy()->Model();
}

bool IsFinished(int32_t task)
{
    auto& finished = Player().FinishTaskIDs;
    return std::ranges::find(finished, task) != finished.end();
}

// To tell a chapter without tasks from a file that isn't one
struct HasSections
{
    // Stays unset when the JSON has no such key, whereas the plain vector in
    // DressUpChapterConfigModel would be empty in both cases.
    FIELDS(HasSections, void, sections)
    std::optional<std::vector<DressUpChapterSectionModel>> sections;
};

} // namespace

void DressUpManager::Init()
{
    auto user = ProxyManager::userProxy();
    // An update has brought more of the story.
    if (Player().IsReachAllStroyEnd && !StoryLineManager::Instance().IsLastStoryPart()) {
        // While this flag is set, CheckNeedSwitchTaskList doesn't end a chapter, so it must go
        // before the new part can be played to its end.
        user->SetIsReachAllStroyEnd(false);
        SwitchChapterOrTaskGroup(true, false);
    } else {
        SwitchChapterOrTaskGroup(false, false);
    }
    EventManager::Instance().AddEventListener(Event::UserLoginStatusChanged,
                                              Bind(this, &DressUpManager::OnUserLoginStatusChanged));
    WardrobeHistory::SendOnce();
    WardrobeManager::Instance().CheckAddSkins();
}

// --- The chapter and its groups

std::optional<DressUpChapterConfigModel> DressUpManager::ReadChapter(Ptr<BytesAsset> tasks)
{
    if (!tasks) return std::nullopt; // already logged where the file was looked for
    try {
        HasSections found;
        DressUpChapterConfigModel chapter;
        // The same text is read twice, first only to see whether `sections` is there. A throw from
        // either read ends as a logged error and no value.
        ReadJson(tasks->Text(), found);
        ReadJson(tasks->Text(), chapter);
        if (found.sections) return chapter;
        Log::Error("{0} has no sections.", tasks->name);
    } catch (const std::exception& reason) {
        Log::Error("{0} can't be read: {1}", tasks->name, reason.what());
    }
    return std::nullopt;
}

std::optional<DressUpChapterConfigModel> DressUpManager::LoadReplayChapterConfig()
{
    int chapter = StoryDirectoryModel::Instance().ReplayChapterId;
    // Only -1 means that no chapter is seen again. A 0 would load the player's own chapter, as
    // LoadTaskData does for numbers below 1.
    return chapter == -1 ? std::nullopt : ReadChapter(CharacterAssetLoader::LoadTaskData(chapter));
}

void DressUpManager::SwitchChapterOrTaskGroup(bool isChangeChapter, bool isReachAllEnd)
{
    auto chapter = ReadChapter(CharacterAssetLoader::LoadTaskData());
    auto previous = ReadChapter(CharacterAssetLoader::LoadPreviousTaskData());
    // If the previous part can't be read, the model from an earlier call stays.
    if (previous) LastConfigModel = previous;
    isComingSoon = !chapter;
    hasEnded = false;
    if (isComingSoon) {
        CurrentTaskList.clear();
        // Only fills a gap: a chapter that was loaded before stays, and so do currentPart and
        // tasksOrder.
        if (!CurrentConfigModel) CurrentConfigModel = previous;
        return;
    }
    CurrentConfigModel = std::move(chapter);
    currentPart = Player().ChapterID;
    // Must come before HasTasksOfAnotherChapter, which looks the finished tasks up in tasksOrder.
    OrderTasks();
    if (isReachAllEnd && isChangeChapter)
        ProxyManager::userProxy()->ResetGroupID(); // its tasks stay done
    else if (isChangeChapter || HasTasksOfAnotherChapter())
        BeginChapter();
    // Comes last, because it reads the group number, which the resets above may change.
    FillTaskList();
}

const std::optional<DressUpChapterConfigModel>& DressUpManager::ChapterInTalks() const
{
    // Say part 30002 is loaded. During a story with ChapterID 30002 its tasks are still to come,
    // so LastConfigModel counts. Once ChapterID is 30003, the loaded chapter is itself the one
    // before and CurrentConfigModel counts.
    bool isNext = Player().status == UserModel::Story && currentPart == Player().ChapterID;
    return isNext && LastConfigModel ? LastConfigModel : CurrentConfigModel;
}

void DressUpManager::OrderTasks()
{
    tasksOrder.clear();
    int32_t place = 0;
    for (auto& section : CurrentConfigModel->sections) {
        // Places run on through the groups: after a first group of 3 tasks, the second group
        // begins with 4.
        for (auto& row : section.list) tasksOrder[row.taskId] = ++place;
    }
}

// True if the chapter couldn't be read when it should have begun: then it begins as soon as it can be read. Doesn't
// count during a story, when no chapter has begun, and after the last one.
bool DressUpManager::HasTasksOfAnotherChapter() const
{
    auto& finished = Player().FinishTaskIDs;
    // With no finished task there is nothing to compare, so the answer is false. A single finished
    // task of this chapter is enough to leave the progress alone.
    return Player().status == UserModel::DressUp && !Player().IsReachAllStroyEnd && !finished.empty() &&
           std::ranges::none_of(finished, [this](int32_t id) { return tasksOrder.contains(id); });
}

void DressUpManager::BeginChapter()
{
    auto user = ProxyManager::userProxy();
    user->ResetChapterData();
    tasksFinishToast = {""};
    if (CurrentConfigModel->resetSkinsData) user->ClearSkinData(CurrentConfigModel->characterID);
}

void DressUpManager::FillTaskList()
{
    auto& sections = CurrentConfigModel->sections;
    size_t group = static_cast<size_t>(Player().TaskListGroupID);
    CurrentTaskList.clear();
    // Also catches a negative group number, which the cast turns into a huge one. The list is then
    // empty.
    if (group >= sections.size()) return;
    for (auto& row : sections[group].list) {
        auto task = GameEntry::DataTable()->Get<DRTasks>().Find(row.taskId);
        // A task without a row in the table is left out without a message, though it keeps its
        // place in tasksOrder.
        if (!task || IsFinished(row.taskId)) continue;
        GetRealUnlockCost(task->Id, task->UnlockCost, task->UnlockCostExp); // from now on it costs that
        CurrentTaskList.push_back({.Skins = SkinsOf(*task),
                                   .Task = task,
                                   .TaskToast = row.taskToast,
                                   .IsToBeContinue = CurrentConfigModel->isToBeContinue});
    }
}

// --- Tasks

int32_t DressUpManager::GetRealUnlockCost(int32_t Id, int32_t cost, int32_t)
{
    // A task of 300 that is first seen with an active Gold VIP costs 400. The 400 is stored and
    // stays the price after the VIP has run out. A free task stays at 0.
    constexpr int32_t withGoldVip = 100;
    std::string key = std::to_string(Id);
    if (auto* shown = Player().ShownTaskCost.Find(key)) return *shown;
    if (cost > 0 && GlobalVipDataManager::Instance().HasActiveGoldVip()) cost += withGoldVip;
    // A task that is done already gets its price worked out but not stored.
    if (!IsFinished(Id)) ProxyManager::userProxy()->AddShownTask(key, cost);
    return cost;
}

bool DressUpManager::RemoveTask(const DressUpTaskItem& task)
{
    // Compared by table row, so a copy of the item will do. An item without a task, such as an
    // AdCoinCell, finds nothing.
    auto found = std::ranges::find_if(CurrentTaskList, [&](auto& item) { return task.Task && item.Task == task.Task; });
    if (found == CurrentTaskList.end()) return false;
    // `task` may refer to an element of CurrentTaskList itself, so its ID and price are read
    // before the erase.
    int32_t id = task.Task->Id, price = GetRealUnlockCost(id, task.Task->UnlockCost, task.Task->UnlockCostExp);
    CurrentTaskList.erase(found);

    auto user = ProxyManager::userProxy();
    user->AddFinishTask(id); // before `AddCoin`, which tells listeners of the change
    user->AddCoin(-price, true);
    EventManager::Instance().NotifyEvent(Event::CurrentTaskFinishNotify);
    AnalyticsRecorder::RecordCoinUse("task_unlocked", price);
    return true;
}

std::vector<DressUpTaskItem> DressUpManager::GetUnlockedTaskList(int32_t sceneType) const
{
    std::vector<DressUpTaskItem> done;
    // Goes through the whole table, not just this chapter's file: FinishTaskIDs decides what was
    // done.
    for (DRTasks* task : GameEntry::DataTable()->Get<DRTasks>().Rows()) {
        bool isOffered = task->SceneType == sceneType && task->TaskType == TaskTypeNormal && !task->HideInHomeRightBar;
        if (isOffered && IsFinished(task->Id)) done.push_back({.Skins = SkinsOf(*task), .Task = task});
    }
    return done;
}

std::vector<Ptr<DRSkins>> DressUpManager::SkinsOf(const DRTasks& task)
{
    std::vector<Ptr<DRSkins>> skins;
    for (int32_t id : task.SkinsArr) {
        // IDs without a row are skipped, so the result can be shorter than SkinsArr and positions
        // in the two needn't match.
        if (auto skin = GameEntry::DataTable()->Get<DRSkins>().Find(id)) skins.push_back(skin);
    }
    return skins;
}

int32_t DressUpManager::GetTaskOrderById(int32_t id) const
{
    auto found = tasksOrder.find(id);
    return found == tasksOrder.end() ? 0 : found->second;
}

int32_t DressUpManager::GetWardrobeTypeBySkinType(int32_t part)
{
    // Several parts can share a slot: 103 and 206 both lead to the trousers, 109 and 204 to the
    // same bracelet.
    static constexpr struct
    {
        int32_t part, type;
    } slots[] = {
        {101, DressUpTypeDress},       {103, DressUpTypeTrousers},  {104, DressUpTypeCoat},
        {105, DressUpTypeShoes},       {106, DressUpTypeBag},       {107, DressUpTypeSocks},
        {108, DressUpTypeScarf},       {109, DressUpTypeBracelet},  {202, DressUpTypeBraceletR},
        {203, DressUpTypeRemoveSuite}, {204, DressUpTypeBracelet},  {205, DressUpTypeTattooing},
        {206, DressUpTypeTrousers},    {207, DressUpTypeDress},     {208, DressUpTypeShoes},
        {209, DressUpTypeDyeDress},    {210, DressUpTypeTattooing},
    };
    auto found = std::ranges::find(slots, part, [](auto& slot) { return slot.part; });
    // A part that isn't listed, such as 102, falls back to the shirt slot.
    return found == std::end(slots) ? DressUpTypeShirt : found->type;
}

} // namespace NerioGame
