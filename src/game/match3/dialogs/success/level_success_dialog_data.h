#pragma once

#include <string>

#include "game/framework/prelude.h"
#include "game/match3/dialogs/success/level_event_gains.h"

namespace NerioGame {

// What the won dialog opens with
struct LevelSuccessDialogData
{
    std::string source;
    int levelNum = 0;
    int levelType = 0; // 1 is a bonus level
    int RewardCoinCount = 300;
    int RewardDiamondCount = 10;
    int RewardMoneyCount = 50; // 0 hides the money
    int extraRewardDiamondCount = 0;
    int LeftStep = 0;
    bool bonusLevel = false;
    int baseCoinCount = 0;
    int debt = 0; // under this number the winnings are owed since the level was won
    LevelEventGains events;
};

} // namespace NerioGame
