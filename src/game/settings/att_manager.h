#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the question whether the player may be tracked: it is not asked yet.
struct ATTManager : Singleton<ATTManager>
{
    void Init() {}
};

} // namespace NerioGame
