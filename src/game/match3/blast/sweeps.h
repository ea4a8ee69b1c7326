#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// How a special's blast goes off
struct BlastOptions
{
    bool explodeMultiTimes = false; // also one that has fired already
    bool forceFloorEffect = false;  // lays floor from the start
};

// Striped candies: the row or the column bursts cell by cell, outwards from the candy. Floor that is met spreads on to
// all cells behind it.
class Sweeps : public Tracked
{
public:
    explicit Sweeps(Board& board) : board(board) {}

    void ExplodeRow(int x, int y, BlastOptions options = {}) { Explode({x, y}, StripeDirection::Horizontal, options); }
    void ExplodeColumn(int x, int y, BlastOptions options = {}) { Explode({x, y}, StripeDirection::Vertical, options); }
    void Explode(Cell from, StripeDirection direction, BlastOptions options = {});

private:
    Routine Sweep(Cell from, Cell step, bool forceFloorEffect);
    void Blast(const Ref<Tile>& tile, bool floorAffect);

    Board& board;
};

} // namespace MatchGame::Scenes
