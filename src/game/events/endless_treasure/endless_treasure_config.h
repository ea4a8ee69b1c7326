#pragma once

#include <vector>

#include "game/player/reward_item.h"

namespace NerioGame {

// What lies in one drawer
struct EndlessTreasureItemData
{
    static constexpr int free = -1;

    int TreasureID = free; // or the row of the shop that sells it: what lies in it stands there
    std::vector<RewardItem> RewardDatas;

    bool IsFree() const { return TreasureID == free; }
};

// Nine drawers that open one after the other and then begin anew, and three gifts for those who have opened many.
struct EndlessTreasureCofigData
{
    EndlessTreasureCofigData();

    std::vector<int> OnceTreasureNeedConfig; // drawers that each gift takes
    std::vector<EndlessTreasureItemData> OnceTreasureConfig;
    std::vector<EndlessTreasureItemData> LoopTreasureConfig;
};

} // namespace NerioGame
