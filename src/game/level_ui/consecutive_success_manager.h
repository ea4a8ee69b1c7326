#pragma once

#include <vector>

#include "game/framework/singleton.h"
#include "game/player/booster_type.h"

namespace NerioGame {

// Stands for what wins in a row are worth: nothing yet.
struct ConsecutiveSuccessManager : Singleton<ConsecutiveSuccessManager>
{
    bool IsEnabledForLevel(int /*level*/) const { return false; }
    bool IsEnabledForCurrentLevel() const { return false; }
    int GetSuccessCount() const { return 0; } // 0 to 5
    void AddSuccessCount(int /*delta*/) {}
    void ResetSuccessCount() {}
    std::vector<MatchGame::Common::BoosterType> GetRewardBoosters() const { return {}; } // for the next level
};

} // namespace NerioGame
