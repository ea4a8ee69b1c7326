#include "game/match3/obstacles/surfaces.h"

namespace MatchGame::Scenes {

void Surfaces::ExtendFloor(int /*index*/) {}

void Surfaces::ExtendFloorWhenSwappingTile(const Ref<Tile>& /*tileA*/, const Ref<Tile>& /*tileB*/) {}

bool Surfaces::IsCurrentLevelHasFloorGoal()
{
    return {};
}

void Surfaces::UpdateAllBoardFloors(bool /*immediatelyUpdateUI*/) {}

void Surfaces::UpdateAllBoardLotion() {}

void Surfaces::UpdateAdobe() {}

} // namespace MatchGame::Scenes
