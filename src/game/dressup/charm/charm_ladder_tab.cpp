/*
 * Shows one choice of ladder, with its icon, its mark of being chosen and its red dot.
 */
#include "game/dressup/charm/charm_ladder_tab.h"

#include "game/data/rows/dr_characters.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(CharmLadderTab);

void CharmLadderTab::Show(int32_t character, bool isChosen)
{
    characterId = character;
    // Without a row, the icon keeps the sprite it has.
    if (auto row = GameEntry::DataTable()->Get<DRCharacters>().Find(character))
        icon->SetSprite(Assets::Load<Sprite>("Sprites/Wardrobe/" + row->WardrobeHead));
    chosen->SetActive(isChosen);
    // Set before the refresh, which is about this character.
    dot->characterId = character;
    dot->OnRefreshRedDot();
}

} // namespace NerioGame
