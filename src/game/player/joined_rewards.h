#pragma once

#include <vector>

#include "game/player/reward_item.h"

namespace NerioGame {

// Adds rewards to a list, where things of a kind are one.
void Join(std::vector<RewardItem>& all, std::vector<RewardItem> more);

} // namespace NerioGame
