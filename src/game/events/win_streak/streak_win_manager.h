#pragma once

#include "engine/core/action.h"
#include "engine/core/listeners.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// What its dialog opens with
struct StreakWinDialogOpenData
{
    Action<> closed;
};

// Stands for the boxes that wins in a row open: no streak runs yet.
struct StreakWinManager : Singleton<StreakWinManager>
{
    void AddStreakWinCount(int /*count*/) {}
    void ResetStreakWinCount() {}
    bool Enable() const { return false; }
    bool ShowEntrance() const { return false; }
    float GetLeftTime() const { return -999; } // s; this: no data
    int GetCurWinCount() const { return 0; }
    bool CheckHasRewardCanGet() const { return false; }
    bool IsAfterFail() const { return false; }
    void CheckShowPreviewDlg() const {}
    void CheckEndAndStart(Action<> /*hideEntrance*/) const {}
    int GetNextBoxLevel(int /*winCount*/ = -1) const { return 0; }
    int GetNextLevel() const { return 1; }
    bool ShowInMatchGame() const { return runs; }

    // False: no streak worth saving, and `checkDone` has run.
    bool CheckShowRetryDialog(Action<> checkDone, bool /*inMatchScene*/, Action<> /*retry*/) const
    {
        if (checkDone) checkDone();
        return false;
    }

    Listeners<float> OnCountDown; // each second of the last day, with what is left
    bool runs = false;            // in tests
};

} // namespace NerioGame
