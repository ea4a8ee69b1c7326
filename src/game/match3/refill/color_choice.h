#pragma once

#include "game/match3/board/board.h"
#include "game/match3/refill/weighted_list.h"

namespace MatchGame::Scenes {

// Which colour a candy gets: none that completes a line of three, and often one that a goal still asks for.
class ColorChoice : public Tracked
{
public:
    explicit ColorChoice(Board& board) : board(board) {}

    CandyColor NewColor(int x, int y, bool runtime); // by the level's weights
    // Another colour for a candy that lies there.
    CandyColor GetRandomColor(int x, int y, CandyColor oldColor, bool runtime);
    CandyColor GetRandomCandyColor(); // any of the level's

private:
    bool LeansToGoals(int draw, bool runtime) const;
    int GoalsLeft(CandyColor color) const;

    Board& board;
};

} // namespace MatchGame::Scenes
