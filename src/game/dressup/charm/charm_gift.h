#pragma once

#include <cstdint>
#include <string_view>

#include "game/framework/prelude.h"

namespace NerioGame {

struct DRCharmReward;

// What a level of charm brings. It is the player's from the moment it is taken, and comes thing by thing as the flights
// land: `ProxyManager::owedProxy()->Pay(debt, CharmGift::clothes)`.
struct CharmGift
{
    static constexpr int32_t clothes = 0; // all of them, beside the numbers of coins and diamonds
    static constexpr std::string_view ofCharacter = "character_charm_reward", ofAll = "total_charm_reward";

    // The number of the debt; 0 when there is nothing to take, or not any more.
    static int32_t Take(const DRCharmReward& reward, std::string_view source);
};

} // namespace NerioGame
