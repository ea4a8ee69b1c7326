#pragma once

#include "app/data_table.h"

namespace NerioGame {

// A grade of the season.
struct DRPassReward : app::DataRow
{
    FIELDS(DRPassReward, DataRow, NeedCrown, FreeReward, BonusReward, PassReward, PassRewardIcon)

    int32_t NeedCrown = 0; // from the grade before
    std::string FreeReward;
    std::string BonusReward;
    std::string PassReward;
    std::string PassRewardIcon; // of the box when there are several; "-1" or empty: none
};

} // namespace NerioGame
