#pragma once

#include "game/match3/blast/auto_play.h"
#include "game/match3/blast/booster_input.h"
#include "game/match3/blast/hints.h"

namespace MatchGame::Scenes {

// While a level is played: the player's finger, hints for those who wait, the search for boards without a move, and
// moves that come by themselves
class PlayersTurn : public Tracked
{
public:
    PlayersTurn(Board& board, Taps& taps, BoosterInput& boosterInput, Hints& hints, AutoPlay& autoPlay)
        : board(board), taps(taps), boosterInput(boosterInput), hints(hints), autoPlay(autoPlay)
    {
    }

    void Update(); // once a frame

    Ref<UI::IBuyBoosterButton> currentBoosterButton; // the armed one

private:
    void TakeInput();
    void CountWaiting(float seconds);
    bool CanGoOn() const; // by a tap or with a booster
    void PlayByItself(float seconds);

    Board& board;
    Taps& taps;
    BoosterInput& boosterInput;
    Hints& hints;
    AutoPlay& autoPlay;
    float accAutoTime = 0; // s since the last move that came by itself
};

} // namespace MatchGame::Scenes
