#pragma once

#include "engine/io/preferences.h"

namespace NerioGame {

// Purchases: nothing can be bought yet.
struct IAPManager
{
    static int LastPurchaseLevel() { return engine::Preferences::GetInt("KLastPurchaseLevel"); } // 0 = never
};

} // namespace NerioGame
