#include "game/match3/flow/level_builder.h"

namespace MatchGame::Scenes {

void LevelBuilder::ResetLevelData() {}

void LevelBuilder::OnCreateTile(const Ref<Tile>& /*tile*/, int /*x*/, int /*y*/) {}

} // namespace MatchGame::Scenes
