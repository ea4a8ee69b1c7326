/*
 * Registers records of obstacles that span several cells, and tells by a linear search through the
 * stored indices whether a cell belongs to one.
 */
#include "game/levels/records/multi_tile_object.h"

#include <algorithm>

namespace MatchGame::Common {

REGISTER_TYPE(MultiTileObject);
REGISTER_TYPE(BushData);
REGISTER_TYPE(CupboardData);
REGISTER_TYPE(PearlBoxData);
REGISTER_TYPE(PlushtoyBoxData);
REGISTER_TYPE(SafeBoxData);
REGISTER_TYPE(GarlandData);
REGISTER_TYPE(IcePillarData);
REGISTER_TYPE(WineCoolerData);

bool MultiTileObject::Contains(int index) const
{
    return std::ranges::find(tiles, index) != tiles.end();
}

// A curtain without cells gives false for any index.
bool CurtainData::TileBelongCurtain(int index) const
{
    return std::ranges::find(curtainIndex, index) != curtainIndex.end();
}

} // namespace MatchGame::Common
