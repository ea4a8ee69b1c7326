#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// What a blast does to covers, elements and blocks
class Damage : public Tracked
{
public:
    explicit Damage(Board& board) : board(board) {}

    void DestroyCovers(int x, int y);
    void DestroyElements(int x, int y);

private:
    Board& board;
};

} // namespace MatchGame::Scenes
