#include "game/match3/refill/gravity.h"

namespace MatchGame::Scenes {

void Gravity::ApplyGravity() {}

int Gravity::GetMoveDownIndex(int /*x*/, int /*y*/, bool /*checkTileEmpty*/)
{
    return {};
}

} // namespace MatchGame::Scenes
