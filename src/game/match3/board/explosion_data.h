#pragma once

#include <string>
#include <vector>

#include "game/match3/board/tile.h"

namespace MatchGame::Common {

// What is to be blasted: pieces or, when there are none, cells.
struct ExplosionData
{
    ExplosionType explosionType = ExplosionType::Match;
    std::vector<Cell> tilesPos;
    std::vector<Ref<Tile>> tiles;
    std::string sound = "CandyMatch"; // once, after all cells
    bool explosionSelf = false;       // fly candies that are hit only fly
    bool floorAffect = false;         // floor may spread here
};

// One cell of it
struct SingleExplosionData
{
    Cell cell{0, 0}; // where it stood when the blast began
    ExplosionType explosionType = ExplosionType::Match;
    bool checkColorBombExplode = false;
    bool floorAffect = false;
    bool explosionSelf = false;
};

// A plain candy that a blast took, for the events that collect them
struct ClearedCandy
{
    Cell cell;
    CandyColor color;
};

} // namespace MatchGame::Common
