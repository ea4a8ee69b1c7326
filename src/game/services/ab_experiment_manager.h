#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for experiments: nobody takes part in one yet.
struct AbExperimentManager : Singleton<AbExperimentManager>
{
    int GetEnergyVariant() const { return -1; }
    int GetLevelRewardVariant() const { return 1; }
    int GetNetUrlForTest() const { return 0; }
    bool GetExtraDiamondVariant() const { return true; }
    bool GetTileColorVariant() const { return false; }
    bool GetTileReplaceVariant() const { return tileReplace; }

    bool tileReplace = false; // tests take part
};

} // namespace NerioGame
