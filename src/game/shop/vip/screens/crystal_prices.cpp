#include "game/shop/vip/screens/crystal_prices.h"

#include <algorithm>

#include "engine/core/format.h"
#include "game/shop/store/local_price_data.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

REGISTER_TYPE(CrystalPrices);

// The store only gives prices of its products, so one of these shows how it writes them.
void CrystalPrices::Activated()
{
    constexpr int more[] = {0, 1, 3, 9, 99}; // USD
    auto product = ShopManager::Instance().GetNewPlayerGiftRow();
    if (!product) return;
    for (size_t i = 0; i < std::min(texts.size(), std::size(more)); ++i)
        texts[i]->SetText(
            LocalPriceData::Of(product->PurchaseId, product->Price, product->Price + more[i]).original_price_string);
}

} // namespace NerioGame
