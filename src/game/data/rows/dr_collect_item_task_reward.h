#pragma once

#include "app/data_table.h"

namespace NerioGame {

// What a step of the collecting event gives.
struct DRCollectItemTaskReward : app::DataRow
{
    FIELDS(DRCollectItemTaskReward, DataRow, RewardItemId, RewardNum, TaskId)

    int32_t RewardItemId = 0;
    int32_t RewardNum = 0;
    int32_t TaskId = 0;
};

} // namespace NerioGame
