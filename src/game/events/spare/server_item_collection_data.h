#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/fields.h"
#include "game/data/old_item_data.h"
#include "game/data/rows/dr_item_collection.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

// Several items that are shown as one thing, such as a chest
struct ServerItemCollectionData
{
    FIELDS(ServerItemCollectionData, void, gift_id, prizes, num)

    Ptr<NerioGame::DRItemCollection> DRItemCollection() const
    {
        return GameEntry::DataTable()->Get<NerioGame::DRItemCollection>().Find(gift_id);
    }

    int32_t gift_id = 0; // of the table's row
    std::vector<OldItemData> prizes;
    int32_t num = 0;
};

} // namespace NerioGame
