/*
 * Turns a gift into a concrete item id and its table row; a drawn id is kept in a cell that copies
 * share.
 */
#include "game/data/old_item_data.h"

#include "engine/core/random.h"
#include "game/data/rows/dr_item.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

int32_t OldItemData::RealId() const
{
    if (id != RandomId) return id;
    if (*_cachedId < 0 && !random_ids.empty()) *_cachedId = Random::Pick(random_ids);
    return *_cachedId;
}

Ptr<DRItem> OldItemData::DRItem() const
{
    return GameEntry::DataTable()->Get<NerioGame::DRItem>().Find(RealId());
}

} // namespace NerioGame
