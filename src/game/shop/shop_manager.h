#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the shop: nothing is sold yet.
struct ShopManager : Singleton<ShopManager>
{
    void LoadShopInfo() {}
};

} // namespace NerioGame
