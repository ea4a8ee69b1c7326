#pragma once

#include "engine/core/format.h"
#include "engine/io/preferences.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

// Makes a player who has bought this product so many times, on earlier days.
inline void BoughtBefore(int32_t productId, int32_t count = 1)
{
    Preferences::SetText(
        "SHOP_INFO", Format(R"({{"{0}":{{"id":{0},"purchaseCount":{1},"todayPurchaseCount":0}}}})", productId, count));
    ShopManager::DestroyInstance(); // the next one reads what was stored
}

} // namespace NerioGame
