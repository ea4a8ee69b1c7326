/*
 * Writes the number of gifts to the cell; `gift` must be set before `UpdateUI`, or it shows 0.
 */
#include "game/events/spare/frenzy_crush_continue_cell.h"

#include <string>

#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(FrenzyCrushContinueCell);

void FrenzyCrushContinueCell::UpdateUI()
{
    itemNum->SetText(std::to_string(gift.TotalCollectedGiftNum));
    ItemName = GameEntry::Localization()->Get("30251");
}

} // namespace NerioGame
