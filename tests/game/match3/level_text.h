#pragma once

#include <memory>
#include <string>
#include <vector>

#include "game/match3/board/tile.h"
#include "game/match3/level/candy_level.h"

namespace MatchGame::Tests {

using Rows = std::vector<std::string>; // "R R G", a blank between cells

// What a level has beside its cells
struct LevelWishes
{
    std::string goals;             // "Red 12, Vine 5, Vase 2, Coin"
    int limit = 20;                // moves
    std::string colors = "RYGBPO"; // that random candies may take
    bool refills = false;          // every column gets new pieces from above
};

// A cell is written as its piece, then what else it has:
//
//     R Y G B P O   candies by their colours        ?       a random one      ~   one that changes its colour
//     H V W F C     rocket across, rocket down, bomb, butterfly, colour bomb
//     .  #          nothing, a hole
//     Snow2 Vase    all others by the names of their kinds
//     R+Vine+Ice3   covers and elements by their names; Curtain, Generator, Collector; walls: Top, Bottom, Left, Right
//     R+To7         a passage that leads to cell 7
std::shared_ptr<Common::CandyLevel> LevelOf(const Rows& rows, const LevelWishes& wishes = {});

std::string TextOf(const Ref<Common::Tile>& tile); // its piece in the same words

} // namespace MatchGame::Tests
