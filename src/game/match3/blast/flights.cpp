#include "game/match3/blast/flights.h"

namespace MatchGame::Scenes {

void Flights::TargetAction(Ref<Tile> /*tile*/, bool /*onlyDestroySelf*/) {}

void Flights::TargetActionWithoutAnim(Ref<Tile> /*tile*/) {}

} // namespace MatchGame::Scenes
