#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Collectables ride down with gravity and leave at the bottom.
class Collectables : public Tracked
{
public:
    explicit Collectables(Board& board) : board(board) {}

    void CheckCollectables();
    void CheckCollectable(const Ref<Tile>& tile);
    void CheckCreateCollectables();

private:
    Board& board;
};

} // namespace MatchGame::Scenes
