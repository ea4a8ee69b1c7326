#pragma once

#include <cstdint>
#include <vector>

#include "game/player/reward_item.h"

namespace NerioGame {

// What a won level has brought to the tile collection, and from where the bar rises
struct CollectGain
{
    // Its gifts are the player's at once, whatever is still to be seen of them.
    static CollectGain TakeIn(int collected);

    int collected = 0;
    int numberBefore = 0;    // for the first gift
    int first = 1, last = 0; // gifts; none when the first comes after the last
    std::vector<RewardItem> rewards;
    int32_t debt = 0;
};

} // namespace NerioGame
