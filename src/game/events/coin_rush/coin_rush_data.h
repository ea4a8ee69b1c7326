#pragma once

#include <cstdint>

#include "game/framework/prelude.h"

namespace NerioGame {

// What the board of the race opens with
struct CoinRushDialogData
{
    int32_t Stage = 0;
    int32_t PlayerCount = 0, PreviousPlayerCount = 0;
    bool FromLevelSuccess = false;
    bool IsFail = false;
    Action<> CloseCallback; // of a race that is won, when its win screen closes
};

struct CoinRushWinData
{
    int32_t PlayerCount = 0;
    int32_t RewardCoins = 0;
    Action<> CloseCallback;
};

} // namespace NerioGame
