#pragma once

#include "game/match3/board/board.h"

namespace MatchGame::Scenes {

// For trying levels out: the level plays itself, five times as fast, by bursting all there is once a second.
class AutoPlay : public Tracked
{
public:
    explicit AutoPlay(Board& board) : board(board) {}

    void AutoMatch();      // begins or ends, as the board's `AutoMatchState` and `AutoReachLevel` say
    void FindMatchCandy(); // one move
    void ClearBoard();     // jewel boxes change sides first

private:
    bool OpenJewelBoxes(); // true: there were some
    void ToAutoBomb();

    Board& board;
};

} // namespace MatchGame::Scenes
