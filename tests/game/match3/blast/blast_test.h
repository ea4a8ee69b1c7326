#pragma once

#include "engine/core/random.h"
#include "game/match3/blast/blasts.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {

// Can also burst cells without a tap.
class BlastTest : public BoardTest
{
protected:
    BlastTest()
        : nearMissPair(*board), gravity(*board, nearMissPair), surfaces(*board), blasts(*board, gravity, surfaces)
    {
    }

    void Blast(Cell cell, ExplosionType type = ExplosionType::Bomb)
    {
        board->ExplodeTiles({.explosionType = type, .tilesPos = {cell}});
    }
    // Keeps pieces from falling, so that the holes show what was cleared.
    void HoldPieces() { held = board->Hold(Flag::MatchTileCreatingBooster); }
    void ReleasePieces() { held.End(); }
    int CountHoles() const { return static_cast<int>(std::ranges::count(board->tiles, nullptr)); }
    std::vector<Cell> TakeExploded() { return std::exchange(exploded, {}); }

    NearMissPair nearMissPair;
    Gravity gravity;
    Surfaces surfaces;
    Blasts blasts;

private:
    Busy held;
};

} // namespace MatchGame::Tests
