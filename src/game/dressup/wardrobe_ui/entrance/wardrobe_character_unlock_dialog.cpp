/*
 * Shows the picture and name of a new character; GotIt closes the dialog and sends a trail to the
 * wardrobe button if home has one.
 */
#include "game/dressup/wardrobe_ui/entrance/wardrobe_character_unlock_dialog.h"

#include "game/dressup/wardrobe/wardrobe_experiment_manager.h"
#include "game/dressup/wardrobe_ui/entrance/wardrobe_button.h"
#include "game/framework/game_entry.h"

namespace NerioGame {

REGISTER_TYPE(WardrobeCharacterUnlockDialog);

void WardrobeCharacterUnlockDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    // Ids count from 1, the lists from 0: id 2 reads entry 1. Id 0 would wrap to a huge index, and
    // at() throws.
    auto character = static_cast<size_t>(userData.As<WardrobeCharacterUnlockDialogData>().id - 1);
    bg->SetSprite(bgSprites.at(character));
    name->SetText(GameEntry::Localization()->Get(lanTxt.at(character)));
}

void WardrobeCharacterUnlockDialog::GotIt()
{
    Close();
    if (WardrobeButton()) FlyToWardrobeButton(btn);
}

} // namespace NerioGame
