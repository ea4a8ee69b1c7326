#pragma once

#include "engine/io/preferences.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Purchases: nothing can be bought yet.
struct IAPManager
{
    static int LastPurchaseLevel() { return Preferences::GetInt("KLastPurchaseLevel"); } // 0 = never
};

} // namespace NerioGame
