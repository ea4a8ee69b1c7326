#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for what players are offered by how they pay: all are offered the same yet.
struct CPPUserLayerManager : Singleton<CPPUserLayerManager>
{
    bool HasMultiBottomBooster() const { return false; } // boosters are sold by threes
};

} // namespace NerioGame
