#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// What grows during play: monsters, lawn and cotton over an area, clouds from cell to cell.
class Spreading : public Tracked
{
public:
    explicit Spreading(Board& board) : board(board) {}

    void CreateMonster(const Area& area);
    void CreateLawn(const Area& area);
    void CreateCotton(const Area& area);
    void ExpandCloud();
    void ChangeChangeableCandy();

private:
    Board& board;
};

} // namespace MatchGame::Scenes
