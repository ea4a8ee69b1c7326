/*
 * Runs the event in cycles: a start resets the counters, notes the experiment's group and sets the
 * countdown, and `GatherItemCDMgr` ends the cycle when that runs out. Levels add to
 * `collectItemNumInGame`, which `TakeCollectItemInCountTotal` moves into the player's record, task
 * by task. The number of the cycle and the noted group decide what is collected and which task
 * group applies; the task index then picks the row.
 */
#include "game/events/gather_item/gather_item_activity_mgr.h"

#include <algorithm>
#include <iterator>

#include "engine/core/format.h"
#include "engine/core/log.h"
#include "engine/io/preferences.h"
#include "game/events/gather_item/gather_item_cd_mgr.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/analytics/ab_experiment_manager.h"

namespace NerioGame {

using MatchGame::Common::CandyColor;
using MatchGame::Common::PuzzleMatchManager;

// The group of an experiment as it was when the cycle began
constexpr std::string_view groupKey = "kCollectActivityTaskInfoV3_1CacheValue";
constexpr std::string_view experiment = "div_collect_activity_goods_0326_v233";

static Ref<GatherItemActivityProxy> Proxy()
{
    return ProxyManager::GatherItemActivityProxy();
}

// --- Cycles

GatherActivityStatus GatherItemActivityMgr::CurrentStatus() const
{
    auto proxy = Proxy(); // tools play levels without a player's record
    // Without a record the event counts as not started, so whoever asks `IsActivityOngoing` first
    // doesn't get to the code that needs one.
    return proxy ? static_cast<GatherActivityStatus>(proxy->Model().activityStatus) : GatherActivityStatus::NotStart;
}

bool GatherItemActivityMgr::CanStart() const
{
    constexpr int withoutEvent = 1;
    // Only keeps a new cycle from beginning; one that is running goes on to its end.
    if (AbExperimentManager::Instance().GetGatherActivityVariant() == withoutEvent) return false;
    return CurrentStatus() == GatherActivityStatus::NotStart ||
           CurrentStatus() == GatherActivityStatus::WaitForNextCircle;
}

bool GatherItemActivityMgr::CheckActivityStart()
{
    constexpr int fromLevel = 8;
    // This only brings the countdown to life; its `Update` ends the cycle later. So the call still
    // gives false for a cycle that has run out, and a later one can begin the next.
    if (IsActivityOngoing()) GatherItemCDMgr::CreateInstance(); // it may have run out while the game was closed
    if (!CanStart() || PuzzleMatchManager::CurrentLevel() < fromLevel) return false;
    StartActivity();
    return true;
}

void GatherItemActivityMgr::StartActivity()
{
    if (!CanStart()) return;
    auto proxy = Proxy();
    proxy->SetTaskIndex(0);
    // A new record holds 0, so the first cycle gets 1.
    proxy->SetCycleIndex(proxy->Model().cycleIndex + 1);
    proxy->SetCurrentCollectNum(0);
    proxy->SetTotalCollectNum(0);
    Triger3_1Exp();
    GatherItemCDMgr::Instance().SetCurrentCD(ActivityTotalSeconds);
    // Comes last, because it notifies the main button: counters, group and countdown are those of
    // the new cycle by then.
    proxy->SetActivityStatus(GatherActivityStatus::Ongoing);
}

void GatherItemActivityMgr::EndActivity()
{
    // Other states are kept; a cycle that never began doesn't turn into one that waits.
    if (IsActivityOngoing()) Proxy()->SetActivityStatus(GatherActivityStatus::WaitForNextCircle);
}

void GatherItemActivityMgr::Triger3_1Exp() const
{
    int group = AbExperimentManager::Instance().GetCollectActivityGoodsGroup();
    // `CurrentTaskInfo` compares this text with the same format, so both must change together.
    // Being stored, the group stays the same for the whole cycle even if the experiment gives
    // another one later.
    Preferences::SetText(groupKey, Format("{0}_{1}", experiment, group));
}

// --- Tasks

GatherItemActivityMgr::TaskInfo GatherItemActivityMgr::CurrentTaskInfo() const
{
    struct Groups
    {
        std::string_view candies, specials;
    };
    // The place in this table is the number of the group, so the order matters; the first row also
    // serves as the fallback.
    static constexpr Groups byExperiment[] = {{"CollectItemV3_1", "CollectItemV3_2"},
                                              {"CollectItemV3.1_Ex1_1", "CollectItemV3.1_Ex1_1"},
                                              {"CollectItemV3.1_Ex2_1", "CollectItemV3.1_Ex2_2"},
                                              {"CollectItemV3.1_Ex3_1", "CollectItemV3.1_Ex3_2"}};
    static constexpr CandyColor colors[] = {CandyColor::Red, CandyColor::Blue, CandyColor::Yellow};

    std::string stored = Preferences::GetText(groupKey);
    // Searches from the last row down. A stored text that is empty or fits no row ends at 0.
    size_t group = std::size(byExperiment) - 1;
    while (group > 0 && stored != Format("{0}_{1}", experiment, group)) --group;

    // Cycles 1, 2 and 3 give turns 0, 1 and 2, the colours; cycle 4 gives 3, the specials, and
    // cycle 5 is red again. `max` keeps a cycle index of 0 from becoming -1, which would be a huge
    // number as `size_t`.
    size_t turn = static_cast<size_t>(std::max(Proxy()->Model().cycleIndex - 1, 0)) % (std::size(colors) + 1);
    // The colour is only a filler here; callers go by the item type.
    if (turn == std::size(colors)) return {GatherItemType::Booster, CandyColor(), byExperiment[group].specials};
    return {GatherItemType::Item, colors[turn], byExperiment[group].candies};
}

Ptr<DRCollectItemTask> GatherItemActivityMgr::CurrentTask() const
{
    std::string_view group = CurrentTaskInfo().taskGroupName;
    auto tasks = GameEntry::DataTable()->Get<DRCollectItemTask>().Rows();
    // Works on a copy of the list, so the table keeps its rows.
    std::erase_if(tasks, [&](DRCollectItemTask* task) { return task->TaskGroup != group; });
    // The index isn't reset within a cycle: with 5 tasks, 7 gives the one at place 2.
    if (!tasks.empty()) return tasks[static_cast<size_t>(Proxy()->Model().taskIndex) % tasks.size()];
    Log::Error("CollectItemReward配表内不存在{0}分组，请检查配置", group);
    return nullptr;
}

int GatherItemActivityMgr::CurrentCollectNum() const
{
    return Proxy()->Model().currentCollectNum;
}

Ptr<DRCollectItemTask> GatherItemActivityMgr::TakeCollectItemInCount()
{
    auto task = CurrentTask();
    if (!task) return nullptr;
    auto proxy = Proxy();
    const GatherItemActivityModel& model = proxy->Model();
    // At least 1, even if the task requires nothing or less than was already counted. Each
    // completed task thus uses something up, and the loop in `TakeCollectItemInCountTotal` comes
    // to an end.
    int missing = std::max(task->RequireItemNum - model.currentCollectNum, 1);
    // Say 10 are required, 7 are counted and the level brought 5: 3 are missing, the task is
    // complete and 2 are left. If the next task requires 10 as well, these 2 don't complete it;
    // they are taken and counted for it, and the result is null.
    bool isComplete = collectItemNumInGame >= missing;
    int taken = isComplete ? missing : collectItemNumInGame;
    collectItemNumInGame -= taken;
    proxy->SetTotalCollectNum(model.totalCollectNum + taken);
    proxy->SetCurrentCollectNum(isComplete ? 0 : model.currentCollectNum + taken);
    if (!isComplete) return nullptr;
    // From here on `CurrentTask` gives the next one, which is why `task` was fetched before.
    proxy->SetTaskIndex(model.taskIndex + 1);
    return task;
}

GatherItemActivityMgr::Tasks GatherItemActivityMgr::TakeCollectItemInCountTotal()
{
    // One level can complete several tasks. It ends when what is left is too little for the next
    // one, or when there is no task at all.
    Tasks completed;
    while (auto task = TakeCollectItemInCount()) completed.push_back(task);
    return completed;
}

} // namespace NerioGame
