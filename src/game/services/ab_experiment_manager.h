#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for experiments: nobody takes part in one yet.
struct AbExperimentManager : Singleton<AbExperimentManager>
{
    int GetEnergyVariant() const { return -1; }
    int GetLevelModeForTest() const { return levelMode; } // 2: hard levels
    int GetLevelRewardVariant() const { return 1; }
    int GetLevelDialogLayoutVariant() const { return levelDialogLayout; } // 1: small dialogs tell difficulty
    int GetNetUrlForTest() const { return 0; }
    bool GetExtraDiamondVariant() const { return true; }
    bool GetTileColorVariant() const { return false; }
    bool GetTileReplaceVariant() const { return tileReplace; }

    // Tests take part.
    bool tileReplace = false;
    int levelMode = 1;
    int levelDialogLayout = 0;
};

} // namespace NerioGame
