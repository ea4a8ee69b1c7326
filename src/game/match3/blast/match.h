#pragma once

#include <vector>

#include "game/match3/board/tile.h"

namespace MatchGame::Common {

// A group of pieces that touch each other
struct Match
{
    void AddTile(const Ref<Tile>& tile) { tiles.push_back(tile); }

    std::vector<Ref<Tile>> tiles; // in the order in which they were found
};

} // namespace MatchGame::Common
