/*
 * Adds a discount label to the shop's cell and shows either the buy button or the bought one,
 * never both.
 */
#include "game/events/piggy_bank/piggy_bank_pack.h"

#include "game/data/rows/dr_shop.h"

namespace NerioGame {

REGISTER_TYPE(PiggyBankPack);

void PiggyBankPack::RefreshUI(const DRShop& newRow)
{
    ShopItemCell::RefreshUI(newRow);
    discount->SetText(newRow.DiscountStringPopup);
}

void PiggyBankPack::ShowBought(bool isBought)
{
    buy->SetActive(!isBought);
    bought->SetActive(isBought);
}

} // namespace NerioGame
