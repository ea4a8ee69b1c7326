#pragma once

#include <vector>

#include "engine/core/ref.h"
#include "game/framework/singleton.h"

namespace NerioGame {

struct DRShop;

// Stands for the shop: nothing is sold yet.
struct ShopManager : Singleton<ShopManager>
{
    void LoadShopInfo() {}
    const std::vector<Ptr<DRShop>>& GetAvailableLimitedProducts() const { return limitedProducts; }
    Ptr<DRShop> GetThemeIconProduct() const { return nullptr; }
    bool HasPurchasedNoAds() const { return noAds; }

    bool noAds = false;                       // tests have bought it
    std::vector<Ptr<DRShop>> limitedProducts; // and can buy them
};

} // namespace NerioGame
