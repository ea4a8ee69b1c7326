#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Where a piece goes in one step of its fall: through a passage, straight down, or aslant into a column that nothing
// else fills.
class StepTarget : public Tracked
{
public:
    explicit StepTarget(const Board& board) : board(board) {}

    // The cell's index, or -1. Without `checkTileEmpty` other pieces on the way are ignored.
    int GetMoveDownIndex(int x, int y, bool checkTileEmpty) const;

private:
    enum class Side
    {
        Left = -1,
        Right = 1
    };
    const CandyLevelTile& CellOf(int index) const;
    const CandyLevelTile& CellOf(int x, int y) const { return CellOf(x + y * board.Width()); }
    bool IsTaken(int x, int y) const { return !board.IsInside(x, y) || board.GetTile(x, y); }
    bool CanSlide(int x, int y, Side side, bool checkTileEmpty) const;
    bool IsFedFromAbove(int x, int y) const;

    const Board& board;
};

} // namespace MatchGame::Scenes
