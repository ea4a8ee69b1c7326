#pragma once

#include <cstdint>

#include "engine/core/action.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What the chest after a hard level opens with
struct LevelSuccessPendingItem
{
    Action<> CloseAction;
    int RewardKey = 1; // how hard the level was
    int32_t debt = 0;  // under this number its free coins are owed, since the win
};

} // namespace NerioGame
