#pragma once

#include "game/match3/blast/booster_input.h"
#include "game/match3/blast/hints.h"

namespace MatchGame::Scenes {

// While a level is played: the player's finger, hints for those who wait, and the search for boards without a move
class PlayersTurn : public Tracked
{
public:
    PlayersTurn(Board& board, Taps& taps, BoosterInput& boosterInput, Hints& hints)
        : board(board), taps(taps), boosterInput(boosterInput), hints(hints)
    {
    }

    void Update(); // once a frame

    Ref<UI::IBuyBoosterButton> currentBoosterButton; // the armed one

private:
    void TakeInput();
    void CountWaiting(float seconds);

    Board& board;
    Taps& taps;
    BoosterInput& boosterInput;
    Hints& hints;
};

} // namespace MatchGame::Scenes
