#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Moves the pieces along their paths, and tells everybody when the board has come to rest.
class Falling : public Tracked
{
public:
    explicit Falling(Board& board) : board(board) {}

    void UpdateTileMove();
    void UpdatePlayingTilePath();

private:
    Board& board;
};

} // namespace MatchGame::Scenes
