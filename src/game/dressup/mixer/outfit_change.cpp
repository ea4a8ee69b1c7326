/*
 * Writes a change into a saved outfit, which the caller must still store. WriteTo washes the face
 * first and puts skins on afterwards, so a change that does both keeps what it puts on. Slots go
 * through Wear, which remembers the replaced skin in putAside, while overlays go into two lists,
 * one for those she has and one for those taken off.
 */
#include "game/dressup/mixer/outfit_change.h"

#include <algorithm>
#include <utility>

#include "game/data/rows/dr_skins.h"
#include "game/framework/game_entry.h"
#include "game/framework/lists.h"
#include "game/player/outfit_types.h"

namespace NerioGame {

bool OutfitChange::IsHair(std::string_view overlay)
{
    return std::ranges::any_of(GameEntry::DataTable()->Get<DRSkins>().Rows(), [&](const DRSkins* row) {
        return row->SceneType == ChangeSectionTypeMakeUp && row->Type == MakeUpTypeHair && row->SkinPath == overlay;
    });
}

static void Wear(CharacterModel& outfit, CharacterModel::Slot& worn, const std::string& skin)
{
    std::string before = std::exchange(worn, skin).value_or("");
    // Removing the skin before adding it keeps one entry for each, with the latest at the end.
    // Wearing the same skin again puts nothing aside.
    if (before.empty() || before == skin) return;
    RemoveFrom(outfit.putAside, before);
    outfit.putAside.push_back(before);
}

void OutfitChange::WriteTo(CharacterModel& outfit) const
{
    using C = CharacterModel;
    if (washesFace) {
        for (auto slot :
             {&C::blushSkinPath, &C::lipstickSkinPath, &C::eyebrowSkinPath, &C::eyeShadowSkinPath, &C::faceSkin})
            outfit.*slot = "";
        std::erase_if(outfit.cacheEquipSkinList, [](auto& skin) { return !IsHair(skin); });
    }
    for (auto& [slot, skin] : puts) Wear(outfit, outfit.*SkinSlot::Of(slot).saved, skin);
    for (auto& skin : takesOff) AddOnce(outfit.needRemoveExtraSkinList, skin);
    for (auto& skin : equips) {
        AddOnce(outfit.cacheEquipSkinList, skin);
        RemoveFrom(outfit.needRemoveExtraSkinList, skin); // it had been taken off before
    }
    for (int32_t type : baresDress) AddOnce(outfit.needRemoveUnderTakeDressType, type);
    for (int32_t type : baresMakeUp) AddOnce(outfit.needRemoveUnderTakeMakeUpType, type);
    if (masks) outfit.isInMasking = *masks;
    if (choices) {
        outfit.dressChooseType = choices->dressChooseType;
        outfit.dressDyeType = choices->dressDyeType;
        outfit.dressFabricType = choices->dressFabricType;
    }
}

} // namespace NerioGame
