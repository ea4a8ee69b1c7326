/*
 * Reads from the tables what a task pays and how its reward looks, anew at each call. Gaps are
 * logged and left out, so callers get null or a shorter list; `SumTaskRewards` inherits this from
 * `GetTaskRewards`.
 */
#include "game/events/gather_item/collect_task_tables.h"

#include "engine/core/log.h"
#include "game/framework/game_entry.h"
#include "game/player/joined_rewards.h"

namespace NerioGame {

Ptr<DRItemCollection> CollectTaskTables::GetRewardCollection(const DRCollectItemTask& task)
{
    auto look = GameEntry::DataTable()->Get<DRItemCollection>().Find(task.RewardCollectionId);
    if (!look)
        Log::Error("ItemCollection表找不到ID为{0}的数据，请确认CollectItemTask表的配置是否正确",
                   task.RewardCollectionId);
    return look;
}

std::vector<RewardItem> CollectTaskTables::GetTaskRewards(const DRCollectItemTask& task)
{
    std::vector<RewardItem> rewards;
    for (auto row : GameEntry::DataTable()->Get<DRCollectItemTaskReward>().Rows()) {
        if (row->TaskId != task.Id) continue;
        // A reward whose item is unknown is dropped; the other rows of the task still count.
        RewardItem reward{row->RewardItemId, "", row->RewardNum};
        if (reward.DRItem())
            rewards.push_back(reward);
        else
            Log::Error("Item表找不到Id为{0}的数据，请检查配置", row->RewardItemId);
    }
    // Also reached when the task has rows but each was dropped above.
    if (rewards.empty()) Log::Error("CollectItemTaskReward表找不到TaskId为{0}的数据，请检查配置", task.Id);
    return rewards;
}

std::vector<RewardItem> CollectTaskTables::SumTaskRewards(const std::vector<Ptr<DRCollectItemTask>>& tasks)
{
    std::vector<RewardItem> sums;
    // A task that is in the list twice, as when the tasks began again, adds its rewards twice.
    for (auto& task : tasks) Join(sums, GetTaskRewards(*task));
    return sums;
}

} // namespace NerioGame
