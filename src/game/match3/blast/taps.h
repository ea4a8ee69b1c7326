#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// What a finger on the board does
class Taps : public Tracked
{
public:
    explicit Taps(Board& board) : board(board) {}

    void HandleInput();
    void HandleInputClick();

private:
    Board& board;
};

} // namespace MatchGame::Scenes
