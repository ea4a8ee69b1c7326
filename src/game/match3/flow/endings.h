#pragma once

#include "game/match3/blast/auto_play.h"
#include "game/match3/flow/bonus_phase.h"
#include "game/match3/flow/defeat.h"
#include "game/match3/flow/moves.h"
#include "game/match3/flow/victory.h"

namespace MatchGame::Scenes {

// Whether a level is over, and how
class Endings : public Tracked
{
public:
    Endings(MatchGameScene& board, Moves& moves, BonusPhase& bonusPhase, Victory& victory, Defeat& defeat,
            AutoPlay& autoPlay)
        : board(board), moves(moves), bonusPhase(bonusPhase), victory(victory), defeat(defeat), autoPlay(autoPlay)
    {
    }

    void CheckEndGame(); // whenever something may have brought the last goal, or the last move
    void GiveUp();       // lost at once
    void GoalsCompleteDone();
    void FullScreen(int lastLevel);

private:
    bool MayDecide() const;
    void PassByItself();

    MatchGameScene& board;
    Moves& moves;
    BonusPhase& bonusPhase;
    Victory& victory;
    Defeat& defeat;
    AutoPlay& autoPlay;
};

} // namespace MatchGame::Scenes
