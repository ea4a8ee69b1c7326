#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "game/data/rows/dr_shop.h"
#include "game/framework/prelude.h"
#include "game/player/reward_item.h"

namespace NerioGame {

// What a purchase changes besides its goods: a pass opens, a membership begins, a drawer springs open. It happens once
// for each purchase, also when the screen that sold it is gone or the game has ended in between; that screen's own
// callback comes after it and only shows it. One for each type of row, in the feature's .cpp file:
//
//     static const PurchaseEffect pass(ShopType::SeasonPass, [](const DRShop& row) { ... });
struct PurchaseEffect
{
    using Function = void (*)(const DRShop& row);
    PurchaseEffect(int32_t type, Function effect);
};

// The goods of a type whose rows don't list them; it is asked before the effect.
struct PurchaseGoods
{
    using Function = std::vector<RewardItem> (*)(const DRShop& row);
    PurchaseGoods(int32_t type, Function goods);
};

// A product that the shop's table doesn't have: whoever sells it describes it here, with an id and a type of its own,
// for as long as a purchase of it may arrive, and tells the store of it: `IAPManager::AddProduct`. `order` is what the
// request called it.
struct OwnProduct
{
    using Find = Ptr<DRShop> (*)(std::string_view purchaseId, std::string_view order);
    explicit OwnProduct(Find find);
};

} // namespace NerioGame
