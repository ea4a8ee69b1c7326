/*
 * Finds items by id with a linear search over the stored list; the count rests on the same search
 * and is 0 for an unknown id.
 */
#include "game/player/item_proxy.h"

#include <algorithm>

#include "game/framework/game_entry.h"

namespace NerioGame {

ItemProxy::ItemProxy(std::string_view proxyName) : ProxyOf(proxyName), ItemTables(GameEntry::DataTable()->Get<DRItem>())
{
}

void ItemProxy::OnRegister()
{
    ItemTables = GameEntry::DataTable()->Get<DRItem>();
}

// The result points into the stored list, so writing through it changes the model, and a list that
// grows may leave it dangling.
Ptr<Item> ItemProxy::GetItem(int32_t itemId)
{
    auto& items = Model().items;
    auto found = std::ranges::find(items, itemId, &Item::itemId);
    return found == items.end() ? nullptr : &*found;
}

int32_t ItemProxy::ItemCount(int32_t itemId)
{
    auto item = GetItem(itemId);
    return item ? item->count : 0;
}

} // namespace NerioGame
