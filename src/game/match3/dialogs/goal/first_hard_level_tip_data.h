#pragma once

#include "game/framework/prelude.h"

namespace NerioGame {

// What the tip before the first hard level opens with
struct FirstHardLevelTipData
{
    Action<> closeCallBack;
    int levelPosition = 1; // 1 = hard, 2 = very hard
};

} // namespace NerioGame
