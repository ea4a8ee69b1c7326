/*
 * Reads and changes what the characters wear, along with the dinner, pumpkin and dress choices of
 * the current one. A table maps each pair of section and type to a slot of the outfit, and
 * setting, reading and clearing skins all work from it. `GetCharacter` hands out the outfit that
 * the record itself holds, so a change to it is a change to the record and needs a `Save`
 * afterwards. The current character is the same object as its dictionary entry, and the methods
 * that replace or create outfits keep it that way.
 */
#include "game/data/rows/dr_characters.h"
#include "game/framework/game_entry.h"
#include "game/framework/lists.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

namespace {

using C = CharacterModel;
using SlotMember = C::Slot C::*;

// One row of the table: the slot that a type of a section stands for, and who may read or write it
// through that type.
struct SlotOfType
{
    int32_t section, type;
    SlotMember slot;
    // If false, `GetSkinPath` answers with empty text for this type even when the slot is filled.
    bool isRead = true;
    int32_t lastWriter = INT32_MAX; // characters with a greater id don't write it
};

constexpr int32_t dressUp = ChangeSectionTypeDressUp, makeUp = ChangeSectionTypeMakeUp, room = ChangeSectionTypeRoom,
                  furniture = ChangeSectionTypeFurniture;
// Gives a name to the false that such rows pass for `isRead`.
constexpr bool writeOnly = false;

// Several types can share a slot, and then the last write wins: washing, dyeing and curling all
// set `hairSkinPath`. A pair should appear only once, because the search stops at the first match.
// `ClearSkinData` walks this table too, so a slot added here is also cleared there.
constexpr SlotOfType slotsOfTypes[] = {
    {dressUp, DressUpTypeShirt, &C::clothSkinPath},
    {dressUp, DressUpTypeTrousers, &C::pantsSkinPath},
    {dressUp, DressUpTypeShoes, &C::shoesSkinPath},
    {dressUp, DressUpTypeDress, &C::dressSkin},
    {dressUp, DressUpTypeBag, &C::bagSkin},
    {dressUp, DressUpTypeBracelet, &C::braceletSkin},
    {dressUp, DressUpTypeCoat, &C::coatSkin},
    {dressUp, DressUpTypeGlass, &C::glassSkin},
    {dressUp, DressUpTypeSocks, &C::sockSkin},
    {dressUp, DressUpTypeTie, &C::tieSkin},
    {dressUp, DressUpTypeScarf, &C::scarfSkin},
    {dressUp, DressUpTypeHat, &C::hatSkin},
    {dressUp, DressUpTypeGoggles, &C::gogglesSkin},
    {dressUp, DressUpTypeGloves, &C::glovesSkin},
    {dressUp, DressUpTypeAddFeather, &C::featherSkin},
    {dressUp, DressUpTypeAddJewelry, &C::jewelrySkin},
    {dressUp, DressUpTypeAddBelt, &C::beltSkin},
    {dressUp, DressUpTypePickGiftBox, &C::giftBoxSkin},
    {dressUp, DressUpTypeTattooing, &C::tattooingSkin},
    {dressUp, DressUpTypeBraceletR, &C::braceletRightSkin},
    {dressUp, DressUpTypeAddMask, &C::maskSkin},

    {makeUp, MakeUpTypeHair, &C::hairSkinPath},
    {makeUp, MakeUpTypeSelectDyeHair, &C::hairSkinPath},
    {makeUp, MakeUpTypeWashHair, &C::hairSkinPath, writeOnly},
    {makeUp, MakeUpTypeDryHair, &C::hairSkinPath, writeOnly},
    {makeUp, MakeUpTypeDropHair, &C::hairSkinPath, writeOnly},
    {makeUp, MakeUpTypeDyeHair, &C::hairSkinPath, writeOnly},
    {makeUp, MakeUpTypePermHair, &C::hairSkinPath, writeOnly},
    {makeUp, MakeUpTypeCombHair, &C::hairSkinPath, writeOnly},
    {makeUp, MakeUpTypeBraidHair, &C::hairSkinPath, writeOnly},
    {makeUp, MakeUpTypeCurlHair, &C::hairSkinPath, writeOnly},
    {makeUp, MakeUpApplyHairspray, &C::hairSkinPath, writeOnly},
    {makeUp, MakeUpTypeStraigeHair, &C::hairSkinPath, writeOnly},
    {makeUp, MakeUpTypeBask, &C::blushSkinPath},
    {makeUp, MakeUpTypeLipsticks, &C::lipstickSkinPath},
    {makeUp, MakeUpTypeApplyLipMask, &C::lipstickSkinPath, writeOnly},
    {makeUp, MakeUpTypeApplyLipAuto, &C::lipstickSkinPath, writeOnly},
    {makeUp, MakeUpTypeEyeBrows, &C::eyebrowSkinPath},
    {makeUp, MakeUpTypeWaxEyebrows, &C::eyebrowSkinPath, writeOnly},
    {makeUp, MakeUpTypeEyeShadow, &C::eyeShadowSkinPath},
    {makeUp, MakeUpTypeNecklace, &C::necklaceSkin},
    {makeUp, MakeUpTypeEarrings, &C::earringSkin},
    {makeUp, MakeUpTypeWashFace, &C::faceSkin, true, 1},
    {makeUp, MakeUpTypeAcne, &C::faceSkin, true, 1},
    {makeUp, MakeUpTypeDarkCircles, &C::faceSkin, true, 1},
    {makeUp, MakeUpTypeDarkFacialMask, &C::faceSkin, true, 1},
    {makeUp, MakeUpTypeFoundation, &C::faceSkin, true, 1},
    {makeUp, MakeUpTypeWashFaceTools, &C::faceSkin, true, 1},
    {makeUp, MakeUpTypePupil, &C::eyeSkin},
    {makeUp, MakeUpWearContactLenses, &C::eyeSkin, writeOnly},
    {makeUp, MakeUpTypeNailArt, &C::nailSkin},
    {makeUp, MakeUpTypeEyelash, &C::eyelashSKin},
    {makeUp, MakeUpTypeApplyMascara, &C::eyelashSKin, writeOnly},
    {makeUp, MakeUpTypeBrushLash, &C::eyelashSKin, writeOnly},
    {makeUp, MakeUpTypeHairBand, &C::hairBand},

    {room, DecorateRoomTypeWall, &C::wallSkin},
    {room, DecorateRoomTypeFloor, &C::floorSkin},

    {furniture, DecorateFurnitureTypeDesk, &C::tableSkin},
    {furniture, DecorateFurnitureTypeChair, &C::chairSkin},
    {furniture, DecorateFurnitureTypeLamp, &C::lampSkin},
    {furniture, DecorateFurnitureTypeShelf, &C::pendantSkin},
    {furniture, DecorateFurnitureTypeWallArt, &C::paintingSkin},
    {furniture, DecorateFurnitureTypeCarpet, &C::carpetSkin},
    {furniture, DecorateFurnitureTypePlant, &C::plantSkin},
};

// Returns null for a pair that isn't in the table. Callers have to allow for that, since some
// types have no slot at all.
const SlotOfType* FindSlot(int32_t section, int32_t type)
{
    auto found = std::ranges::find_if(
        slotsOfTypes, [&](const SlotOfType& slot) { return slot.section == section && slot.type == type; });
    return found == std::end(slotsOfTypes) ? nullptr : found;
}

// Dinner slots are kept out of the table, so `SetSkinPath` can't reach them and `ClearSkinData`
// leaves them alone. An unknown process gives null.
SlotMember DinnerSlot(int32_t process)
{
    switch (process) {
    case DinnerProcessTypeDinner: return &C::DinnerScenesSkin;
    case DinnerProcessTypeRose: return &C::DinnerRoseSkin;
    case DinnerProcessTypeWine: return &C::DinnerWineSkin;
    case DinnerProcessTypeCandle: return &C::DinnerCandleSkin;
    default: return nullptr;
    }
}

void Clear(CharacterModel& outfit, std::initializer_list<SlotMember> slots)
{
    for (SlotMember slot : slots) outfit.*slot = "";
}

// Empties the lists that go with the worn skins. The two lists of special skins aren't among them;
// `ResetChapterData` clears those.
void ClearExtras(CharacterModel& outfit)
{
    outfit.cacheEquipSkinList.clear();
    outfit.needRemoveExtraSkinList.clear();
    outfit.needRemoveUnderTakeDressType.clear();
    outfit.needRemoveUnderTakeMakeUpType.clear();
}

} // namespace

// Looks in the dictionary first, then at the current character, and creates a blank outfit last. A
// character that wasn't in the dictionary is added and saved, so even a call meant only for
// reading can write the record.
UserModel::Outfit UserProxy::GetCharacter(int32_t characterId)
{
    UserModel& model = Model();
    std::string key = std::to_string(characterId);
    if (auto* outfit = model.CharactersDic.Find(key)) return *outfit;

    // If the current character is the one asked for, its own outfit goes into the dictionary. A
    // new one would leave two outfits with the same id, and a change to one wouldn't show in the
    // other.
    auto outfit = model.CurrentCharacter;
    if (outfit->characID != characterId) {
        outfit = std::make_shared<CharacterModel>();
        outfit->characID = characterId;
    }
    model.CharactersDic[key] = outfit;
    Save();
    return outfit;
}

// The outfit must not be null and should carry the same id as `characterId`: it may become the
// current character, which other methods dereference unchecked and find by its `characID`.
void UserProxy::SetCharacter(int32_t characterId, UserModel::Outfit outfit)
{
    // Replacing the current outfit as well keeps both places on one object. This has to come
    // before the next line, which moves the pointer away and leaves `outfit` empty.
    if (Model().CurrentCharacter->characID == characterId) Model().CurrentCharacter = outfit;
    Model().CharactersDic[std::to_string(characterId)] = std::move(outfit);
    Save();
}

void UserProxy::SwitchCharacter(int32_t characterId)
{
    Model().CurrentCharacter = GetCharacter(characterId);
    // The conversion works on the current character, so the switch has to be made first.
    ConvertDinnerBackground();
    Save();
}

// Early versions kept the restaurant as a background.
void UserProxy::ConvertDinnerBackground()
{
    CharacterModel& outfit = *Model().CurrentCharacter;
    std::string background = outfit.backgroundName.value_or("");
    if (background.empty()) return;

    if (background == "bg_dinner1") {
        outfit.RestaurantType = DinnerRestaurantTypeSunSet;
        outfit.DinnerScenesSkin = "scenes/scenes2-2";
    } else if (background == "bg_dinner2") {
        outfit.RestaurantType = DinnerRestaurantTypeFoggy;
        outfit.DinnerScenesSkin = "scenes/scenes2-3";
    } else {
        // Any other name that isn't empty ends up as the city view.
        outfit.RestaurantType = DinnerRestaurantTypeCityView;
        outfit.DinnerScenesSkin = "scenes/scenes2-1";
    }
    // Emptying the name makes the conversion happen once. Otherwise the next switch to this
    // character would overwrite a restaurant chosen since.
    outfit.backgroundName = "";
}

Ptr<DRCharacters> UserProxy::GetCurrentDRCharacter() const
{
    return GameEntry::DataTable()->Get<DRCharacters>().Find(Model().CurrentCharacter->characID);
}

UserModel::Outfit UserProxy::GetCharacterModelInChapter(int32_t chapterId) const
{
    // Unlike `GetCharacter`, this creates nothing for a chapter without an outfit.
    return Model().CharacterModelList.Get(std::to_string(chapterId));
}

void UserProxy::AddCharacterInChapter(int32_t chapterId, const CharacterModel& outfit)
{
    // The outfit passed in may be the one that the player goes on dressing. The clone keeps the
    // chapter's look as it was, and a second call for the same chapter replaces it.
    Model().CharacterModelList[std::to_string(chapterId)] = outfit.Clone();
    Save();
}

void UserProxy::SetSkinPath(int32_t characterId, int32_t section, int32_t type, std::string_view skinPath)
{
    auto outfit = GetCharacter(characterId);
    auto* slot = FindSlot(section, type);
    // A type without a slot, or a character above the row's limit, changes no skin. Character 2
    // with `MakeUpTypeFoundation` has a limit of 1, so `faceSkin` stays as it is.
    if (slot && characterId <= slot->lastWriter) (*outfit).*slot->slot = skinPath;
    // These two types have no row in the table. They set a flag, and the path is ignored.
    if (section == makeUp && (type == MakeUpTypeLegHair || type == MakeUpTypeApplyBodyHair))
        outfit->hasShaveLegHair = true;
    Save();
}

std::string UserProxy::GetSkinPath(int32_t characterId, int32_t section, int32_t type, UserModel::Outfit outfit)
{
    // This runs even when the caller passes an outfit, so the character is added to the record if
    // it was unknown. The skin is then read from the outfit passed in.
    auto saved = GetCharacter(characterId);
    if (!outfit) outfit = saved;
    auto* slot = FindSlot(section, type);
    // Empty text can mean an unknown type, a type that is only written, or a slot never set. A
    // path written through `MakeUpTypeWashHair` reads as empty through that type but comes back
    // through `MakeUpTypeHair`.
    return slot && slot->isRead ? ((*outfit).*slot->slot).value_or("") : "";
}

void UserProxy::SetNeedToRemoveSkin(int32_t characterId, std::vector<std::string> skins)
{
    // The new list replaces the old one as a whole; nothing is merged.
    GetCharacter(characterId)->needRemoveExtraSkinList = std::move(skins);
    Save();
}

void UserProxy::SetEquipSkin(int32_t characterId, std::vector<std::string> skins)
{
    GetCharacter(characterId)->cacheEquipSkinList = std::move(skins);
    Save();
}

void UserProxy::SetIsInMasking(int32_t characterId, bool isInMasking)
{
    GetCharacter(characterId)->isInMasking = isInMasking;
    Save();
}

void UserProxy::ClearSkinData(int32_t characterId)
{
    auto outfit = GetCharacter(characterId);
    // Goes through every row, so a slot shared by several types is simply emptied more than once.
    for (const SlotOfType& slot : slotsOfTypes) (*outfit).*slot.slot = "";
    // The pumpkin slots aren't in the table and have to be named here. The dinner slots, the
    // restaurant, the background and the shaved legs flag stay.
    Clear(*outfit, {&C::pumkinLightSkin, &C::pumkinShapeSkin});
    ClearExtras(*outfit);
    outfit->putAside.clear();
    outfit->dressChooseType = outfit->dressDyeType = outfit->dressFabricType = outfit->pumkinShapeType = 0;
    Save();
}

// Clears just the slots named here, which include the face but not hair or the other make-up, and
// leaves the extra lists alone. A slot added to the table isn't picked up by this list.
void UserProxy::ClearEquipmentSkinData(int32_t characterId)
{
    Clear(*GetCharacter(characterId),
          {&C::clothSkinPath, &C::pantsSkinPath, &C::shoesSkinPath, &C::bagSkin, &C::dressSkin, &C::earringSkin,
           &C::necklaceSkin, &C::braceletSkin, &C::faceSkin, &C::coatSkin, &C::glassSkin, &C::sockSkin});
    Save();
}

// Clears the hair and the main make-up slots; eyes, lashes and nails keep their skins. The extra
// lists are emptied as a whole, including the one for dress types.
void UserProxy::ClearFaceSkinData(int32_t characterId)
{
    auto outfit = GetCharacter(characterId);
    Clear(*outfit, {&C::hairSkinPath, &C::blushSkinPath, &C::lipstickSkinPath, &C::eyebrowSkinPath,
                    &C::eyeShadowSkinPath, &C::faceSkin});
    ClearExtras(*outfit);
    Save();
}

// Works on whichever character the id names and doesn't check it.
void UserProxy::ClearRachaelExtraSkin(int32_t characterId)
{
    auto outfit = GetCharacter(characterId);
    Clear(*outfit, {&C::earringSkin, &C::necklaceSkin, &C::bagSkin, &C::glassSkin});
    ClearExtras(*outfit);
    Save();
}

void UserProxy::SetDinnerSkinPath(int32_t process, std::string_view skinPath)
{
    // An unknown process changes no slot, though the record is still saved.
    if (auto slot = DinnerSlot(process)) (*Model().CurrentCharacter).*slot = skinPath;
    Save();
}

std::string UserProxy::GetDinnerSkinPath(int32_t process) const
{
    // Reads the current character directly, so unlike `GetSkinPath` it never adds a character or
    // saves.
    auto slot = DinnerSlot(process);
    return slot ? ((*Model().CurrentCharacter).*slot).value_or("") : "";
}

void UserProxy::SetRestaurantType(int32_t type)
{
    Model().CurrentCharacter->RestaurantType = type;
    Save();
}

void UserProxy::SetPumpkinSkinPath(int32_t process, std::string_view skinPath)
{
    // Just these two processes have a slot; any other leaves the outfit unchanged.
    if (process == PumkinProcessTypeLight) Model().CurrentCharacter->pumkinLightSkin = skinPath;
    if (process == PumkinProcessTypeCarve) Model().CurrentCharacter->pumkinShapeSkin = skinPath;
    Save();
}

void UserProxy::SetPumkinShapeType(int32_t type)
{
    Model().CurrentCharacter->pumkinShapeType = type;
    Save();
}

void UserProxy::SetChooseDressType(int32_t type)
{
    Model().CurrentCharacter->dressChooseType = type;
    Save();
}

void UserProxy::SetDyeDressType(int32_t type)
{
    Model().CurrentCharacter->dressDyeType = type;
    Save();
}

void UserProxy::SetFabricType(int32_t type)
{
    Model().CurrentCharacter->dressFabricType = type;
    Save();
}

// The name lasts until `SwitchCharacter` next selects this character. `ConvertDinnerBackground`
// then turns it into a restaurant and empties it.
void UserProxy::SetBackgroundName(std::string_view name)
{
    Model().CurrentCharacter->backgroundName = name;
    Save();
}

void UserProxy::AddSpecialSpineSkin(std::string_view skin)
{
    // A skin is listed at most once, however often it is added, so a single removal is enough to
    // drop it.
    AddOnce(Model().CurrentCharacter->cacheSpecialSpineSkinList, skin);
    Save();
}

void UserProxy::RemoveSpecialSpineSkin(std::string_view skin)
{
    RemoveFrom(Model().CurrentCharacter->cacheSpecialSpineSkinList, skin);
    Save();
}

void UserProxy::AddSpecialClickSpineSkin(std::string_view skin)
{
    AddOnce(Model().CurrentCharacter->cacheSpecialClickSpineSkinList, skin);
    Save();
}

void UserProxy::RemoveSpecialClickSpineSkin(std::string_view skin)
{
    RemoveFrom(Model().CurrentCharacter->cacheSpecialClickSpineSkinList, skin);
    Save();
}

void UserProxy::AddNeedToRemoveUnderTakeType(int32_t type)
{
    // Types gather here without duplicates and aren't taken out one by one; the clearing methods
    // that call `ClearExtras` empty the whole list.
    AddOnce(Model().CurrentCharacter->needRemoveUnderTakeDressType, type);
    Save();
}

void UserProxy::AddNeedToRemoveUnderTakeMakeUpType(int32_t type)
{
    AddOnce(Model().CurrentCharacter->needRemoveUnderTakeMakeUpType, type);
    Save();
}

} // namespace NerioGame
