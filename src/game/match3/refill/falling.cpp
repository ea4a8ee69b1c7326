#include "game/match3/refill/falling.h"

namespace MatchGame::Scenes {

void Falling::UpdateTileMove() {}

void Falling::UpdatePlayingTilePath() {}

} // namespace MatchGame::Scenes
