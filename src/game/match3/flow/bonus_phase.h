/*
 * Declares the phase between the met goals and the win popup. AwardSpecialCandies() is its one
 * public step and returns at once, while the routines it starts go on. They work together through
 * the scene's move count and flags.
 */
#pragma once

#include "game/match3/blast/blasts.h"
#include "game/match3/flow/extra_diamonds.h"
#include "game/match3/flow/level_hud.h"
#include "game/match3/flow/victory.h"

namespace MatchGame::Scenes {

// The goals are met: moves that are left become specials, and all specials burst. A tap ends that early.
class BonusPhase : public Tracked
{
public:
    BonusPhase(MatchGameScene& board, Blasts& blasts, LevelHud& hud, ExtraDiamonds& diamonds, Victory& victory)
        : board(board), blasts(blasts), hud(hud), diamonds(diamonds), victory(victory)
    {
    }

    void AwardSpecialCandies();

private:
    Routine AwardSpecialCandiesAsync();
    Routine WaitForCheer();
    Routine ConvertMoves();
    Routine ExplodeSpecials();
    void Explode(int index);
    bool CanQuit() const;
    Routine TryQuitAwardBoosters();
    void ShowDiamondGoal();
    Ref<Tile> FindNormalCandy() const;
    void ReplaceWithSpecial(const Ref<Tile>& candy);
    BoosterType KindOfSpecial() const;
    void StopQuitting();
    void ShowTapToQuit(bool show);
    bool HasQuit() const { return board.GetFlag(Flag::QuitAward); }

    // These are references, so the scene and the helpers must outlive this object and its
    // routines.
    MatchGameScene& board;
    Blasts& blasts;
    LevelHud& hud;
    ExtraDiamonds& diamonds;
    Victory& victory;
    // Waits for the tap; StopQuitting() needs the handle to end it.
    RoutineHandle quitting;
};

} // namespace MatchGame::Scenes
