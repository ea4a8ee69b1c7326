#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "game/data/rows/dr_shop.h"
#include "game/framework/prelude.h"
#include "game/player/reward_item.h"

namespace NerioGame {

// What a purchase changes besides its goods: a pass opens, a membership begins, a drawer springs open. It runs exactly
// once for each purchase, even if the screen that sold it is gone or the game was restarted in between. The screen's
// own callback comes after it and should only show the change. There is one for each type of row, in the feature's .cpp
// file:
//
//     static const PurchaseEffect pass(ShopType::SeasonPass, [](const DRShop& row) { ... });
struct PurchaseEffect
{
    using Function = void (*)(const DRShop& row);
    PurchaseEffect(int32_t type, Function effect);
};

// Tells the goods of a type whose rows don't list them. It runs before the effect.
struct PurchaseGoods
{
    using Function = std::vector<RewardItem> (*)(const DRShop& row);
    PurchaseGoods(int32_t type, Function goods);
};

// A product that isn't in the shop's table. Whoever sells it describes its row here, with an id and a type of its own,
// and announces it with `IAPManager::AddProduct`. A purchase may arrive late, so `find` must know the product for that
// long. `order` is the name that the request has given it.
struct OwnProduct
{
    using Find = Ptr<DRShop> (*)(std::string_view purchaseId, std::string_view order);
    explicit OwnProduct(Find find);
};

} // namespace NerioGame
