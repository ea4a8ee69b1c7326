#pragma once

#include "engine/core/date_time.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// For how long the player has been one
struct UserLTManager
{
    static void RecordActivateTime(); // notes the present moment, until the player has agreed to the terms
    static DateTime ActivateTime();   // local; the year 1 when it isn't known
    static int LT();                  // in days: 1 on the first one
};

} // namespace NerioGame
