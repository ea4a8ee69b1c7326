#pragma once

#include "game/match3/board/board.h"
#include "game/match3/pieces/candy.h"

namespace MatchGame::Scenes {

// Puts another piece in the place of one that lies or falls.
class Replacement : public Tracked
{
public:
    explicit Replacement(Board& board) : board(board) {}

    Ref<Tile> ReplaceTile(Ref<Tile> oldTile, const std::vector<GeneratorType>& types);
    std::vector<Ref<Candy>> GetCanReplaceCandy(int filterColorMask);

private:
    Board& board;
};

} // namespace MatchGame::Scenes
