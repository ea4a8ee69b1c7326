#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Settles the board: pieces fall, generators fill what they leave.
class Gravity : public Tracked
{
public:
    explicit Gravity(Board& board) : board(board) {}

    void ApplyGravity();
    int GetMoveDownIndex(int x, int y, bool checkTileEmpty);

private:
    Board& board;
};

} // namespace MatchGame::Scenes
