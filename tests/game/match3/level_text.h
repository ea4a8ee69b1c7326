#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/levels/records/candy_level.h"
#include "game/match3/board/tile.h"

namespace MatchGame::Tests {

using Rows = std::vector<std::string>; // one text for each row, such as "R R G"

// What a level has besides its cells
struct LevelWishes
{
    std::string goals;             // "Red 12, Vine 5, Vase 2, Coin"
    int limit = 20;                // moves
    std::string colors = "RYGBPO"; // the colours of random candies
    bool refills = false;          // every column gets new pieces from above
};

// Cells are written as in the drawings of the game's levels: see tools/content/levels/cell.h. An obstacle over several
// cells isn't made here.
std::shared_ptr<Common::CandyLevel> LevelOf(const Rows& rows, const LevelWishes& wishes = {});

std::string TextOf(const Ref<Common::Tile>& tile); // its piece in the same words

} // namespace MatchGame::Tests
