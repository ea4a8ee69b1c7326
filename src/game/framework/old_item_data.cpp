/*
 * Finds an item's table row, where a random entry draws its id at first use and keeps it for later
 * calls.
 */
#include "game/framework/old_item_data.h"

#include "engine/core/random.h"
#include "game/boot/game_entry.h"
#include "game/boot/rows/dr_item.h"

namespace NerioGame {

using namespace engine;

int32_t OldItemData::RealId() const
{
    if (id != RandomId) return id;
    // With no candidates the negative id stays and is returned.
    if (*_cachedId < 0 && !random_ids.empty()) *_cachedId = Random::Pick(random_ids);
    return *_cachedId;
}

Ptr<DRItem> OldItemData::DRItem() const
{
    return GameEntry::DataTable()->Get<NerioGame::DRItem>().Find(RealId());
}

} // namespace NerioGame
