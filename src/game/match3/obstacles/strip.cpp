/*
 * Finds the end from which a strip is taken apart and removes one tile there, in both the board
 * and its own list.
 */
#include "game/match3/obstacles/strip.h"

#include <algorithm>

namespace MatchGame::Common {

void Strip::CalculateTransform()
{
    int width = scene().Width();
    auto icon = std::ranges::find_if(Tiles, [&](auto& part) { return part->GetIndex(width) == Data().IconIndex; });
    if (icon != Tiles.end()) Owner().SetPosition((*icon)->Owner().Position());
}

DirectionType Strip::Direction() const
{
    // Sides outside 0 to 3 fall back to the bottom: 7 becomes FromBottom, which takes the last
    // tile.
    int side = Data().Direction;
    return side < 0 || side > 3 ? DirectionType::FromBottom : static_cast<DirectionType>(side);
}

bool Strip::IsTakenFromFirst() const
{
    return Direction() == DirectionType::FromTop || Direction() == DirectionType::FromLeft;
}

void Strip::DestroyNextTile()
{
    // Needs at least one tile, which Accepts checks.
    auto next = IsTakenFromFirst() ? Tiles.begin() : Tiles.end() - 1;
    scene().TakeOff(*next);
    Tiles.erase(next);
}

void Strip::RefreshGoal(SpecialBlockType type)
{
    scene().gameState.AddSpecialBlock(type);
    scene().UpdateGoals();
}

} // namespace MatchGame::Common
