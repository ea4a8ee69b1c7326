#pragma once

#include <cstdint>
#include <vector>

namespace NerioGame {

struct DRCharmReward;

std::vector<DRCharmReward*> CharmLadder(int32_t characterId); // her levels from the first on; 0: those of all together

} // namespace NerioGame
