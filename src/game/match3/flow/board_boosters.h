#pragma once

#include "game/match3/blast/specials.h"
#include "game/player/booster_type.h"

namespace MatchGame::Scenes {

// The special that a booster puts into a cell; nothing for those that put none there
Ref<Tile> CreateSpecialFor(BoosterType type, Cell cell, Specials& specials);

} // namespace MatchGame::Scenes
