#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Makes a board of a level record.
class LevelBuilder : public Tracked
{
public:
    explicit LevelBuilder(Board& board) : board(board) {}

    void ResetLevelData();
    void OnCreateTile(const Ref<Tile>& tile, int x, int y);

private:
    Board& board;
};

} // namespace MatchGame::Scenes
