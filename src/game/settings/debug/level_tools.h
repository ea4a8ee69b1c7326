#pragma once

#include "game/player/booster_type.h"

namespace NerioGame {

// What testers do with levels. Where one has to be played for it, nothing happens elsewhere.
struct LevelTools
{
    static bool SkipTo(int level); // true: it is played at once, in place of the present one
    static void SetMoves(int moves);
    static void Win();
    static void Regenerate();                               // new candies
    static void Place(MatchGame::Common::BoosterType type); // a special piece, where the next tap falls
    static void AddCollected(int count);                    // of what the level's event collects
    static void ForgetGuides();                             // those of levels come again

    static void GoToLevel();          // from wherever the game is
    static void AutoMatch(int until); // plays level after level, five times as fast
    static void PlayUntil(int level); // the same by bursting all there is, at the usual speed
    static void GoAndPlayUntil(int level);
};

} // namespace NerioGame
