#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// What leaves the board flies to the curtain or the goal that collects it.
class Flights : public Tracked
{
public:
    explicit Flights(Board& board) : board(board) {}

    void TargetAction(Ref<Tile> tile, bool onlyDestroySelf);
    void TargetActionWithoutAnim(Ref<Tile> tile);

private:
    Board& board;
};

} // namespace MatchGame::Scenes
