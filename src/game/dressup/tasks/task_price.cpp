/*
 * Turns a task's row into a price in coins, with DressUpManager working out the amount from both
 * costs.
 */
#include "game/dressup/tasks/task_price.h"

#include "game/data/rows/dr_tasks.h"
#include "game/dressup/chapters/dress_up_manager.h"

namespace NerioGame {

Price PriceOf(const DRTasks& task)
{
    return {DressUpManager::Instance().GetRealUnlockCost(task.Id, task.UnlockCost, task.UnlockCostExp),
            Constant::Item::Coin};
}

} // namespace NerioGame
