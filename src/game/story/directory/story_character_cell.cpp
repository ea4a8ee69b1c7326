/*
 * Shows one character type as locked, plain or chosen, and passes clicks on with its type number.
 * RefreshData sets everything, while UpdateSelectedState changes only what depends on the choice.
 */
#include "game/story/directory/story_character_cell.h"

#include "game/data/asset_utility.h"
#include "game/data/rows/dr_characters.h"
#include "game/dressup/wardrobe_ui/entrance/character_name.h"
#include "game/player/story_directory_model.h"

namespace NerioGame {

REGISTER_TYPE(StoryCharacterCell);

void StoryCharacterCell::RefreshData(int32_t type, Action<int32_t> action, bool selected)
{
    characterType = type;
    clickAction = std::move(action);
    // Has to be known before UpdateSelectedState runs, which picks the banner by it.
    isLocked = !StoryDirectoryModel::IsCharacterTypeUnlocked(type);
    auto character = StoryDirectoryModel::GetAllCharacterModel(type);
    // Without a character row the avatar keeps its former picture.
    if (character)
        avatar->SetSprite(AssetUtility::LoadSpriteSync("DirSystem/Character/" + character->CharacDirSysIcon));
    characterNameTxt->SetText(CharacterName(character));
    lockIcon->SetActive(isLocked);
    banner->Owner().SetActive(!isLocked);
    UpdateSelectedState(selected);
}

void StoryCharacterCell::UpdateSelectedState(bool selected)
{
    border->SetActive(selected);
    topLight->SetActive(selected);
    // Locked comes first, so choosing a locked type moves the border and light but not the
    // banner's look.
    banner->SetSprite(isLocked ? spriteLocked : selected ? spriteSelected : spriteUnlocked);
    characterNameTxt->SetTint(textColors.at(selected ? 1 : 0));
}

} // namespace NerioGame
