#include "game/match3/flow/endings.h"

namespace MatchGame::Scenes {

void Endings::CheckEndGame() {}

} // namespace MatchGame::Scenes
