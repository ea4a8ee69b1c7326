#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/data/rows/dr_shop.h"
#include "game/framework/prelude.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// A product and what it costs on this phone
class PriceTableRow : public Component
{
    FIELDS(PriceTableRow, Component, id, product, price, formerPrice)
public:
    void Show(const DRShop& row);

private:
    Ref<Text> id, product, price, formerPrice;
};

// All that is sold for money, as the shop's table has it
class PriceTable : public Component
{
    FIELDS(PriceTable, Component, cell, content)
protected:
    void Started() override;

private:
    Ref<PriceTableRow> cell;
    Ref<Object> content;
    PooledItemList<PriceTableRow> rows;
};

} // namespace NerioGame
