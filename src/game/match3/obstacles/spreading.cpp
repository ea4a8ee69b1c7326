#include "game/match3/obstacles/spreading.h"

namespace MatchGame::Scenes {

void Spreading::CreateMonster(const Area& /*area*/) {}

void Spreading::CreateLawn(const Area& /*area*/) {}

void Spreading::CreateCotton(const Area& /*area*/) {}

void Spreading::ExpandCloud() {}

void Spreading::ChangeChangeableCandy() {}

} // namespace MatchGame::Scenes
