#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Floors, lotion and adobe: layers that are drawn as one over neighbouring cells.
class Surfaces : public Tracked
{
public:
    explicit Surfaces(Board& board) : board(board) {}

    void ExtendFloor(int index);
    void ExtendFloorWhenSwappingTile(const Ref<Tile>& tileA, const Ref<Tile>& tileB);
    bool IsCurrentLevelHasFloorGoal();
    void UpdateAllBoardFloors(bool immediatelyUpdateUI);
    void UpdateAllBoardLotion();
    void UpdateAdobe();

private:
    Board& board;
};

} // namespace MatchGame::Scenes
