#pragma once

#include "game/match3/blast/match.h"
#include "game/match3/board/board.h"
#include "game/match3/pieces/candy.h"

namespace MatchGame::Scenes {

// Which candies belong together
class Groups : public Tracked
{
public:
    explicit Groups(Board& board) : board(board) {}

    Ref<Candy> GetCandy(int x, int y); // one that may join a group
    void GetMatches(const Ref<Tile>& tile, Match& match);
    void GetBoosterMatches(const Ref<Tile>& tile, Match& match);
    void UpdateCandySprite();
    void UpdateCandySprite(const Ref<Tile>& tile);

private:
    Board& board;
};

} // namespace MatchGame::Scenes
