#pragma once

#include "app/data_table.h"

namespace NerioGame {

// A level of the gathering event.
struct DRCollectReward : app::DataRow
{
    FIELDS(DRCollectReward, DataRow, CollectType, Level, NeedFish, Reward, RewardIcon)

    int32_t CollectType = 0;
    int32_t Level = 0;
    int32_t NeedFish = 0; // pieces to be gathered
    std::string Reward;
    std::string RewardIcon; // a box; "-1.0" or empty: the thing itself
};

} // namespace NerioGame
