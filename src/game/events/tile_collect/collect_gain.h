#pragma once

#include <cstdint>
#include <vector>

#include "game/player/reward_item.h"

namespace NerioGame {

// What a won level has brought to the tile collection, and from where the bar rises
struct CollectGain
{
    // Books what a level has collected. The gifts are owed to the player from this moment on; the screens only show
    // them.
    static CollectGain TakeIn(int collected);

    int collected = 0;
    int numberBefore = 0;    // what had been collected for gift `first`
    int first = 1, last = 0; // the gifts that were earned; none if `last` is less than `first`
    std::vector<RewardItem> rewards;
    int32_t debt = 0;
};

} // namespace NerioGame
