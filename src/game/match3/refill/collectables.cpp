#include "game/match3/refill/collectables.h"

namespace MatchGame::Scenes {

void Collectables::CheckCollectables() {}

void Collectables::CheckCollectable(const Ref<Tile>& /*tile*/) {}

void Collectables::CheckCreateCollectables() {}

} // namespace MatchGame::Scenes
