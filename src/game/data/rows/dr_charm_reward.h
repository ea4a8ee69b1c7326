#pragma once

#include "app/data_table.h"

namespace NerioGame {

// A level of charm. Those of one character stand in rising order.
struct DRCharmReward : app::DataRow
{
    FIELDS(DRCharmReward, DataRow, Charm, Type, Level, Coin, Diamond, SpriteName, Skin)

    int32_t Charm = 0; // reached at
    int32_t Type = 0;  // character; 0: all together
    int32_t Level = 0;
    int32_t Coin = 0;
    int32_t Diamond = 0;
    std::string SpriteName;
    std::vector<int32_t> Skin; // parts of the wardrobe; -1: none
};

} // namespace NerioGame
