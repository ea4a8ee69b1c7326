#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Floors, lotion and adobe: layers that are drawn as one over neighbouring cells.
class Surfaces : public Tracked
{
public:
    explicit Surfaces(Board& board) : board(board) {}

    void ExtendFloor(int index);                                                      // lays it on a bare cell
    void ExtendFloorWhenSwappingTile(const Ref<Tile>& tileA, const Ref<Tile>& tileB); // from one to the other
    bool IsCurrentLevelHasFloorGoal() const;
    void UpdateAllBoardFloors(bool immediatelyUpdateUI); // true: they lie there from the start
    void UpdateAllBoardLotion();
    void UpdateAdobe();

private:
    void UpdateAroundBoardFloors(int centerX, int centerY);
    void UpdateFloorGameState();
    bool HasExtendedFloor(int x, int y) const;

    Board& board;
};

} // namespace MatchGame::Scenes
