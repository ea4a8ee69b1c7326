#pragma once

#include "game/shop/store/shop_item_cell.h"

namespace NerioGame {

// The pack of the week in the shop and in its own dialog
class VibeThemePackCell : public ShopItemCell
{
    FIELDS(VibeThemePackCell, ShopItemCell)
protected:
    size_t LookOf(const DRShop& newRow) const override;
};

} // namespace NerioGame
