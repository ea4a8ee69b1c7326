#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for experiments: nobody takes part in one yet.
struct AbExperimentManager : Singleton<AbExperimentManager>
{
    int GetEnergyVariant() const { return -1; }
    int GetLevelModeForTest() const { return levelMode; } // 2: hard levels
    int GetLevelRewardVariant() const { return 1; }
    int GetLevelGoalDialogVariant() const { return 1; }   // which ways to play it offers
    int GetLevelDialogLayoutVariant() const { return 0; } // above 0: small dialogs show how hard a level is
    int GetNetUrlForTest() const { return 0; }
    bool GetExtraDiamondVariant() const { return true; }
    bool GetTileColorVariant() const { return false; }
    bool GetTileReplaceVariant() const { return tileReplace; }

    // Tests take part.
    bool tileReplace = false;
    int levelMode = 1;
};

} // namespace NerioGame
