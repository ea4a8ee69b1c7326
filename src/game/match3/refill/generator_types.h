#pragma once

#include "game/levels/records/candy_types.h"

namespace MatchGame::Scenes {

// Plain candies stand in the list of generator types in the order of the colours.
constexpr bool IsPlainColor(GeneratorType type)
{
    return type >= GeneratorType::Blue && type <= GeneratorType::Yellow;
}
constexpr CandyColor ColorOf(GeneratorType type)
{
    return static_cast<CandyColor>(static_cast<int>(type) - static_cast<int>(GeneratorType::Blue));
}

} // namespace MatchGame::Scenes
