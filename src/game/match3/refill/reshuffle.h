#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// A board without a move gets new candies in the place of the old ones, each of its kind, and a wrapped one besides.
class Reshuffle : public Tracked
{
public:
    explicit Reshuffle(Board& board) : board(board) {}

    Routine RegenerateLevel();

private:
    void ReplaceCandies();
    void Replace(Cell cell, const std::vector<GeneratorType>& types);

    Board& board;
};

} // namespace MatchGame::Scenes
