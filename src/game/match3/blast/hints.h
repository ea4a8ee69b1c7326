#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// Shows a move to players who wait, and finds boards without one.
class Hints : public Tracked
{
public:
    explicit Hints(Board& board) : board(board) {}

    void HighlightRandomMatch(bool highlightMatch, bool mayRegenerateOrFail);
    void ClearSuggestedMatch();

private:
    Board& board;
};

} // namespace MatchGame::Scenes
