#pragma once

#include "game/match3/board/board.h"
#include "game/match3/refill/collectables.h"

namespace MatchGame::Scenes {

// Shows the falls, and tells everybody when the board has come to rest.
class Falling : public Tracked
{
public:
    Falling(Board& board, Collectables& collectables) : board(board), collectables(collectables) {}

    void UpdateTileMove(); // each frame

private:
    bool MovePieces(float seconds); // true: all lie still
    void MoveBoxes();
    void OnTileMoveEnd(const Ref<Tile>& tile);
    void CountRest(bool allDone);
    void OnSettled();
    void EndMove();
    void PrepareNextMove();
    void OnTileGravityEnd(bool terminus); // true: the move is over
    void OnTileDataGravityEnd();

    Board& board;
    Collectables& collectables;
    float updateEndTime = 0; // s at rest without a move left
};

} // namespace MatchGame::Scenes
