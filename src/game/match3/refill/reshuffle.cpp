#include "game/match3/refill/reshuffle.h"

namespace MatchGame::Scenes {

Routine Reshuffle::RegenerateLevel()
{
    co_return;
}

} // namespace MatchGame::Scenes
