#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Whether a level is won or lost, and what follows
class Endings : public Tracked
{
public:
    explicit Endings(Board& board) : board(board) {}

    void CheckEndGame();

private:
    Board& board;
};

} // namespace MatchGame::Scenes
