#pragma once

#include "app/data_table.h"

namespace NerioGame {

// A step of the collecting event.
struct DRCollectItemTask : app::DataRow
{
    FIELDS(DRCollectItemTask, DataRow, RequireItemNum, TaskGroup, RewardCollectionId, GroupSeq, Version)

    int32_t RequireItemNum = 0;
    std::string TaskGroup; // the cycle
    int32_t RewardCollectionId = 0;
    int32_t GroupSeq = 0;
    std::string Version;
};

} // namespace NerioGame
