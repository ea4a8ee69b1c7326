#pragma once

#include <cstdint>
#include <string_view>

#include "game/framework/prelude.h"

namespace NerioGame {

struct DRCharmReward;

// What a level of charm brings. `Take` books it as owed to the player, and each thing is paid when its flight lands:
// `ProxyManager::owedProxy()->Pay(debt, CharmGift::clothes)`.
struct CharmGift
{
    static constexpr int32_t clothes = 0; // stands for all clothes, where coins and diamonds have their item ids
    static constexpr std::string_view ofCharacter = "character_charm_reward", ofAll = "total_charm_reward";

    // Returns the number of the debt; 0 if there is nothing to take, or it was taken before.
    static int32_t Take(const DRCharmReward& reward, std::string_view source);
};

} // namespace NerioGame
