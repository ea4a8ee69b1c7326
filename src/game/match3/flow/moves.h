#pragma once

#include "game/match3/flow/level_hud.h"

namespace MatchGame::Scenes {

// The moves of a level, or its seconds: how many are left, what each sets off, and how more of them come
class Moves : public Tracked
{
public:
    Moves(Board& board, LevelHud& hud) : board(board), hud(hud) {}

    void Begin(int limit); // from here on the level is played
    void PerformMove();
    void Continue(int extraMove); // a level against the clock gets its whole time again
    void EndGame();
    void ResetMove(int moves); // sets how many are left

private:
    void SpendMove();
    void OfferBooster(); // a balloon offers a booster for an advert
    void AnimationUpdateMoveStep(int start, int end);
    void CountDown();
    Routine StartCountdown();

    Board& board;
    LevelHud& hud;
    RoutineHandle countdownCoroutine;
};

} // namespace MatchGame::Scenes
