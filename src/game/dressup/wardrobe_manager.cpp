/*
 * Finds what a character wears on a part by default: the first row of the wardrobe table that
 * fits, or null.
 */
#include "game/dressup/wardrobe_manager.h"

#include "game/data/rows/dr_wardrobe.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

Ptr<DRWardrobe> WardrobeManager::DefaultPartSkin(int32_t characterId, int32_t part) const
{
    for (DRWardrobe* row : GameEntry::DataTable()->Get<DRWardrobe>().Rows()) {
        if (row->CharacterID == characterId && row->DefaultSkin != 0 && row->Part == part) return row;
    }
    return nullptr;
}

} // namespace NerioGame
