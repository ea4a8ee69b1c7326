#pragma once

#include "game/framework/singleton.h"
#include "game/levels/level_config_data.h"

namespace NerioGame {

// How hard the player's levels are: from which files they come, and how many moves there are. A level keeps its first
// number of moves, whatever the player wins or buys later.
struct LevelStrategyManager : Singleton<LevelStrategyManager>
{
    LevelMode GetLevelMode(int mappingLevel, bool useTestLevelMode) const;
    int GetRealSteps(int originSteps, int position, int mapLevel, int level, int guideId);
    int GetPosition(int mappingLevel) const; // 0 = usual, 1 = hard, more = very hard
    int GetStrategyStepsOffset(int /*mapLevel*/) const { return 0; }
};

} // namespace NerioGame
