#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// A board without a move gets new candies.
class Reshuffle : public Tracked
{
public:
    explicit Reshuffle(Board& board) : board(board) {}

    Routine RegenerateLevel();

private:
    Board& board;
};

} // namespace MatchGame::Scenes
