#pragma once

#include <vector>

#include "app/data_table.h"
#include "game/data/rows/dr_item.h"
#include "game/framework/base_proxy.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct Item
{
    FIELDS(Item, void, itemId, count)

    int32_t itemId = 0;
    int32_t count = 0;
};

struct ItemModel
{
    FIELDS(ItemModel, void, items)

    std::vector<Item> items;
};

struct ItemPropId
{
    static constexpr int Coin = 1;
    static constexpr int Diamond = 2;
    static constexpr int Ring = 3;
    static constexpr int LargeRing = 4;
    static constexpr int SkipProp = 5;
    static constexpr int Shake = 6;
    static constexpr int Wall = 7;
    static constexpr int PusherCoin = 8;
    static constexpr int Dice = 9;
};

// A store for items of any kind. It is kept, and nothing fills it: rewards go to the player's record and the boosters.
class ItemProxy : public ProxyOf<ItemModel>
{
public:
    explicit ItemProxy(std::string_view proxyName);
    void OnRegister() override;

    Ptr<Item> GetItem(int32_t itemId);
    int32_t ItemCount(int32_t itemId);
    int32_t AddItem(int32_t, int32_t) { return 0; }

    app::TableOf<DRItem> ItemTables;
};

} // namespace NerioGame
