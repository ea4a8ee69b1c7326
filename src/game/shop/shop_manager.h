#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the shop: nothing is sold yet.
struct ShopManager : Singleton<ShopManager>
{
    void LoadShopInfo() {}
    bool HasPurchasedNoAds() const { return noAds; }

    bool noAds = false; // tests have bought it
};

} // namespace NerioGame
