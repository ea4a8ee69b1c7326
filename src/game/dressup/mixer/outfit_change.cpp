#include "game/dressup/mixer/outfit_change.h"

#include <algorithm>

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

std::string_view OutfitChange::KindOf(std::string_view skin)
{
    return skin.substr(0, skin.find('/'));
}

// Each kind of garment is put aside once: who chooses another hat gives the last one back.
static void Wear(CharacterModel& outfit, CharacterModel::Slot& worn, const std::string& skin)
{
    std::string before = worn.value_or("");
    worn = skin;
    std::string_view changed = OutfitChange::KindOf(skin.empty() ? before : skin);
    if (changed.empty()) return;
    std::erase_if(outfit.putAside, [&](auto& other) { return OutfitChange::KindOf(other) == changed; });
    if (skin.empty()) outfit.putAside.push_back(before);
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
