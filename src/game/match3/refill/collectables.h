#pragma once

#include "engine/core/lease.h"
#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Collectables ride down with gravity. They are collected at the bottom of their column, or in a collector's cell.
class Collectables : public Tracked
{
public:
    explicit Collectables(Board& board) : board(board) {}

    void CheckCollectables();
    void CheckCollectable(const Ref<Tile>& tile);
    void CheckCreateCollectables(); // while some are still to come and none is there, the next move brings one

private:
    bool IsLowest(const Ref<Tile>& tile, int column) const;
    void Collect(const Ref<Tile>& tile);
    void SinkIntoCollector(Lease<Tile> tile);

    Board& board;
};

} // namespace MatchGame::Scenes
