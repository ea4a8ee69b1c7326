#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the boxes that wins in a row open: no streak runs yet.
struct StreakWinManager : Singleton<StreakWinManager>
{
    void AddStreakWinCount(int /*count*/) {}
    void ResetStreakWinCount() {}
    int GetNextBoxLevel(int /*winCount*/ = -1) const { return 0; }
    int GetNextLevel() const { return 1; }
    bool ShowInMatchGame() const { return runs; }

    // False: no streak worth saving, and `checkDone` has run.
    bool CheckShowRetryDialog(Action<> checkDone, bool /*inMatchScene*/, Action<> /*retry*/) const
    {
        if (checkDone) checkDone();
        return false;
    }

    bool runs = false; // in tests
};

} // namespace NerioGame
