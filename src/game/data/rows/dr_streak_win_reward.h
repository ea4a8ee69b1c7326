#pragma once

#include "app/data_table.h"

namespace NerioGame {

// A box on the way of the winning streak.
struct DRStreakWinReward : app::DataRow
{
    FIELDS(DRStreakWinReward, DataRow, WinCount, RewardIcon, Rewards, SafeZone)

    int32_t WinCount = 0;
    std::string RewardIcon;
    std::string Rewards;
    int32_t SafeZone = 0; // 1: a lost level leads back to here
};

} // namespace NerioGame
