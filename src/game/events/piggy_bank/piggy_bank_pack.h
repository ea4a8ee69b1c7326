#pragma once

#include "game/shop/store/shop_item_cell.h"

namespace NerioGame {

// What the piggy bank sells; each pack once.
class PiggyBankPack : public ShopItemCell
{
    FIELDS(PiggyBankPack, ShopItemCell, discount, buy, bought)
public:
    void RefreshUI(const DRShop& newRow) override;
    void ShowBought(bool isBought);

private:
    Ref<Text> discount;
    Ref<Object> buy, bought; // buttons
};

} // namespace NerioGame
