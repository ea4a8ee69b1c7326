/*
 * Tells whether a piece belongs to a group, by linear search.
 */
#include "game/match3/blast/match.h"

#include <algorithm>

namespace MatchGame::Common {

bool Match::Contains(const Ref<Tile>& tile) const
{
    return std::ranges::find(tiles, tile) != tiles.end();
}

} // namespace MatchGame::Common
