/*
 * Lists the rows of ShopManager, each with its localized name and the price strings that
 * LocalPriceData finds for it.
 */
#include "game/settings/debug/price_table.h"

#include "game/framework/game_entry.h"
#include "game/shop/store/local_price_data.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

REGISTER_TYPE(PriceTableRow);
REGISTER_TYPE(PriceTable);

void PriceTableRow::Show(const DRShop& row)
{
    auto costs = LocalPriceData::Of(row);
    id->SetText(std::to_string(row.Id));
    product->SetText(GameEntry::Localization()->Get(row.Name));
    price->SetText(costs.price_string);
    formerPrice->SetText(costs.original_price_string);
    // The former price is shown only if it is higher: 5 against 3 shows it, 3 against 3 hides it.
    formerPrice->Owner().SetActive(row.OriginPrice > row.Price);
}

void PriceTable::Started()
{
    rows.Init(cell, content, false);
    rows.ShowEach(ShopManager::Instance().GetAllRows(), [](auto& row, auto& product) { row.Show(*product); });
}

} // namespace NerioGame
