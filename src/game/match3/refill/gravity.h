#pragma once

#include "game/match3/board/board.h"
#include "game/match3/refill/near_miss_pair.h"
#include "game/match3/refill/step_target.h"

namespace MatchGame::Scenes {

// Lets the pieces fall. Within one frame every piece gets its final cell, and generators fill the rest. This runs in
// passes, in each of which a piece moves by one cell at most; these steps make up its path, which `Falling` then shows.
class Gravity : public Tracked
{
public:
    Gravity(Board& board, NearMissPair& nearMissPair) : board(board), nearMissPair(nearMissPair), stepTarget(board) {}

    void ApplyGravity(); // calls that come while pieces fall take effect when they have landed
    int GetMoveDownIndex(int x, int y, bool checkTileEmpty) const
    {
        return stepTarget.GetMoveDownIndex(x, y, checkTileEmpty);
    }

private:
    Routine Settle();
    void MoveAll();
    // Both tell whether anything happened in that pass.
    bool ApplyGravityInternal(int pass);
    bool CreateTilesInternal(int pass);

    bool MoveDown(int x, int y, int pass);
    bool MoveBoxDown(int x, int y, int pass);
    void Move(int from, int to, int pass);
    bool WaitsForPiece(int x, int y) const;
    bool MakePiece(int x, int y, int pass);
    TilePath& PathOf(const Ref<Tile>& tile);
    float StartDelay(int cell, int pass) const;

    Board& board;
    NearMissPair& nearMissPair;
    StepTarget stepTarget;
    // The play in which pieces went round through passages without end, so that it is logged once
    Ref<LevelPlay> ringIn;
};

} // namespace MatchGame::Scenes
