#pragma once

#include "game/match3/board/board.h"
#include "game/match3/refill/near_miss_pair.h"
#include "game/match3/refill/step_target.h"

namespace MatchGame::Scenes {

// Settles the board: in one frame every piece gets its last cell, and generators fill what that leaves. In each pass a
// piece makes at most one step, which becomes part of its path; `Falling` then shows it.
class Gravity : public Tracked
{
public:
    Gravity(Board& board, NearMissPair& nearMissPair) : board(board), nearMissPair(nearMissPair), stepTarget(board) {}

    void ApplyGravity(); // each call settles once; those that come while pieces fall bring another settle after that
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
    Ref<LevelPlay> ringIn; // the play whose pieces were last seen to go round for ever
};

} // namespace MatchGame::Scenes
