#pragma once

#include <vector>

#include "game/data/rows/dr_collect_item_task.h"
#include "game/data/rows/dr_collect_item_task_reward.h"
#include "game/data/rows/dr_item_collection.h"
#include "game/framework/prelude.h"
#include "game/player/reward_item.h"

namespace NerioGame {

// What the tables say of a task; what they lack is logged.
struct CollectTaskTables
{
    static Ptr<DRItemCollection> GetRewardCollection(const DRCollectItemTask& task); // its look
    static std::vector<RewardItem> GetTaskRewards(const DRCollectItemTask& task);
    static std::vector<RewardItem> SumTaskRewards(const std::vector<Ptr<DRCollectItemTask>>& tasks); // each item once
};

} // namespace NerioGame
