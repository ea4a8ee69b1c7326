/*
 * Maps a booster type to the special it makes and has Specials create that in the given cell.
 * BonusPhase and BoosterPlacement take the old candy off the cell first.
 */
#include "game/match3/flow/board_boosters.h"

namespace MatchGame::Scenes {

Ref<Tile> CreateSpecialFor(BoosterType type, Cell cell, Specials& specials)
{
    switch (type) {
    case BoosterType::BoardHorizontalBomb:
        return specials.CreateStripedTile(cell.x, cell.y, StripeDirection::Horizontal);
    case BoosterType::BoardVerticalBomb: return specials.CreateStripedTile(cell.x, cell.y, StripeDirection::Vertical);
    case BoosterType::BoardRoundBomb: return specials.CreateWrappedTile(cell.x, cell.y);
    case BoosterType::BoardColorBomb: return specials.CreateColorBomb(cell.x, cell.y, true);
    case BoosterType::BoardFlyBomb: return specials.CreateFlyTile(cell.x, cell.y);
    // BoosterPlacement tests for this null before it reports a gain.
    default: return nullptr;
    }
}

} // namespace MatchGame::Scenes
