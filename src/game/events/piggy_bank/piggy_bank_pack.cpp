#include "game/events/piggy_bank/piggy_bank_pack.h"

#include "engine/core/text.h"
#include "game/data/rows/dr_shop.h"

namespace NerioGame {

REGISTER_TYPE(PiggyBankPack);

void PiggyBankPack::RefreshUI(const DRShop& newRow)
{
    ShopItemCell::RefreshUI(newRow);
    discount->SetText(Replace(newRow.DiscountStringPopup, "\\n", "\n"));
}

void PiggyBankPack::ShowBought(bool isBought)
{
    buy->SetActive(!isBought);
    bought->SetActive(isBought);
}

} // namespace NerioGame
