#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the difficulty of levels: none is set apart yet.
struct LevelStrategyManager : Singleton<LevelStrategyManager>
{
    int GetPosition(int /*mappedLevel*/) const { return 0; } // 0 = usual, 1 = hard, more = very hard
};

} // namespace NerioGame
