#include "game/match3/blast/taps.h"

namespace MatchGame::Scenes {

void Taps::HandleInput() {}

void Taps::HandleInputClick() {}

} // namespace MatchGame::Scenes
