#include "game/match3/blast/groups.h"

namespace MatchGame::Scenes {

Ref<Candy> Groups::GetCandy(int /*x*/, int /*y*/)
{
    return {};
}

void Groups::GetMatches(const Ref<Tile>& /*tile*/, Match& /*match*/) {}

void Groups::GetBoosterMatches(const Ref<Tile>& /*tile*/, Match& /*match*/) {}

void Groups::UpdateCandySprite() {}

void Groups::UpdateCandySprite(const Ref<Tile>& /*tile*/) {}

} // namespace MatchGame::Scenes
