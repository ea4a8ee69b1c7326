#include "game/match3/blast/explosions.h"

namespace MatchGame::Scenes {

void Explosions::ExplodeTiles(const ExplosionData& /*data*/) {}

void Explosions::ExplodeSingleTile(const SingleExplosionData& /*data*/) {}

bool Explosions::CanExplodeTile(const Ref<Tile>& /*tile*/)
{
    return {};
}

} // namespace MatchGame::Scenes
