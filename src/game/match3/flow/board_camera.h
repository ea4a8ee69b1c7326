#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Shows the whole board on any screen, and shakes.
class BoardCamera : public Tracked
{
public:
    explicit BoardCamera(Board& board) : board(board) {}

    void AdapterUI();
    void BuzzRootObject(float seconds);

private:
    float SizeFor(float heightToWidth) const;

    Board& board;
};

} // namespace MatchGame::Scenes
