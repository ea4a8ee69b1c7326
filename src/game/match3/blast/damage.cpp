#include "game/match3/blast/damage.h"

namespace MatchGame::Scenes {

void Damage::DestroyCovers(int /*x*/, int /*y*/) {}

void Damage::DestroyElements(int /*x*/, int /*y*/) {}

} // namespace MatchGame::Scenes
