#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// The last move is spent: two candies that still fall become specials which would make a strong combo, so that the
// player sees the chance just as more moves are offered. At most twice in a level, and never in two levels in a row.
class NearMissPair : public Tracked
{
public:
    explicit NearMissPair(Board& board) : board(board) {}

    void ReplaceTileOnStayTime();

private:
    struct Pair
    {
        Ref<Tile> first, second; // the second one to the right or below
    };
    bool IsWanted() const;
    // The key under which it is stored that this moment was used; empty if it isn't the time for a near miss
    std::string_view Moment() const;
    std::vector<Pair> FallingPairs() const;

    Board& board;
};

} // namespace MatchGame::Scenes
