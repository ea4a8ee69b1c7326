/*
 * Holds the one table that ties each place on the figure to its field in the saved outfit and to
 * the section and type of its skins. The rest of the code walks the table with All, goes from a
 * place to its row with Of, or from a section and type to a row with Find. The table is constant
 * and lives as long as the program, so the spans, references and pointers handed out stay valid.
 */
#include "game/dressup/mixer/worn_skins.h"

#include <algorithm>

#include "game/player/outfit_types.h"

namespace NerioGame {

namespace {

using W = WornSkins;
using C = CharacterModel;

constexpr auto dressUp = ChangeSectionTypeDressUp, makeUp = ChangeSectionTypeMakeUp, room = ChangeSectionTypeRoom,
               furniture = ChangeSectionTypeFurniture;

// The order of the rows is the order of the layers, so a new row belongs where its skin lies and
// not simply at the end. Every slot of WornSkins needs a row here, since Of relies on finding one.
// No two rows should share a section and type, because Find stops at the first that fits.
constexpr SkinSlot slots[] = {
    {&W::clothSkin, &C::clothSkinPath, dressUp, DressUpTypeShirt},
    {&W::pantsSkin, &C::pantsSkinPath, dressUp, DressUpTypeTrousers},
    {&W::shoesSkin, &C::shoesSkinPath, dressUp, DressUpTypeShoes},
    {&W::eyebrowSkin, &C::eyebrowSkinPath, makeUp, MakeUpTypeEyeBrows},
    {&W::eyeShadowSkin, &C::eyeShadowSkinPath, makeUp, MakeUpTypeEyeShadow},
    {&W::hairSkin, &C::hairSkinPath, makeUp, MakeUpTypeHair},
    {&W::blushSkin, &C::blushSkinPath, makeUp, MakeUpTypeBask},
    {&W::lipstickSkin, &C::lipstickSkinPath, makeUp, MakeUpTypeLipsticks},
    {&W::earringSkin, &C::earringSkin, makeUp, MakeUpTypeEarrings},
    {&W::bagSkin, &C::bagSkin, dressUp, DressUpTypeBag},
    {&W::dressSkin, &C::dressSkin, dressUp, DressUpTypeDress},
    {&W::necklaceSkin, &C::necklaceSkin, makeUp, MakeUpTypeNecklace},
    {&W::braceletSkin, &C::braceletSkin, dressUp, DressUpTypeBracelet},
    {&W::braceletRightSkin, &C::braceletRightSkin, dressUp, DressUpTypeBraceletR},
    {&W::coatSkin, &C::coatSkin, dressUp, DressUpTypeCoat},
    {&W::glassSkin, &C::glassSkin, dressUp, DressUpTypeGlass},
    {&W::sockSkin, &C::sockSkin, dressUp, DressUpTypeSocks},
    {&W::tieSkin, &C::tieSkin, dressUp, DressUpTypeTie},
    {&W::eyeSkin, &C::eyeSkin, makeUp, MakeUpTypePupil},
    {&W::nailSkin, &C::nailSkin, makeUp, MakeUpTypeNailArt},
    {&W::eyelashSkin, &C::eyelashSKin, makeUp, MakeUpTypeEyelash},
    {&W::hairBandSkin, &C::hairBand, makeUp, MakeUpTypeHairBand},
    {&W::scarfSkin, &C::scarfSkin, dressUp, DressUpTypeScarf},
    {&W::glovesSkin, &C::glovesSkin, dressUp, DressUpTypeGloves},
    {&W::tattooingSkin, &C::tattooingSkin, dressUp, DressUpTypeTattooing},
    {&W::hatSkin, &C::hatSkin, dressUp, DressUpTypeHat},
    {&W::jewelrySkin, &C::jewelrySkin, dressUp, DressUpTypeAddJewelry},
    {&W::featherSkin, &C::featherSkin, dressUp, DressUpTypeAddFeather},
    {&W::beltSkin, &C::beltSkin, dressUp, DressUpTypeAddBelt},
    {&W::giftBoxSkin, &C::giftBoxSkin, dressUp, DressUpTypePickGiftBox},
    {&W::gogglesSkin, &C::gogglesSkin, dressUp, DressUpTypeGoggles},

    {&W::wallSkin, &C::wallSkin, room, DecorateRoomTypeWall},
    {&W::floorSkin, &C::floorSkin, room, DecorateRoomTypeFloor},
    {&W::plantSkin, &C::plantSkin, furniture, DecorateFurnitureTypePlant},
    {&W::carpetSkin, &C::carpetSkin, furniture, DecorateFurnitureTypeCarpet},
    {&W::chairSkin, &C::chairSkin, furniture, DecorateFurnitureTypeChair},
    {&W::lampSkin, &C::lampSkin, furniture, DecorateFurnitureTypeLamp},
    {&W::paintingSkin, &C::paintingSkin, furniture, DecorateFurnitureTypeWallArt},
    {&W::pendantSkin, &C::pendantSkin, furniture, DecorateFurnitureTypeShelf},
    {&W::tableSkin, &C::tableSkin, furniture, DecorateFurnitureTypeDesk},

    {&W::maskSkin, &C::maskSkin, dressUp, DressUpTypeAddMask},
    {&W::faceSkin, &C::faceSkin, SkinSlot::none, SkinSlot::none}, // kept, never drawn
};

} // namespace

// The face skin has no section and so counts as on the body. Whoever needs a real section must
// test for none as well, as MultiChangeSkin does.
bool SkinSlot::IsOnBody() const
{
    return section != room && section != furniture;
}

bool SkinSlot::IsHalfOfDress() const
{
    return worn == &W::clothSkin || worn == &W::pantsSkin;
}

std::span<const SkinSlot> SkinSlot::All()
{
    return slots;
}

// The slot must be in the table: the result of the search is used without a test for the end.
const SkinSlot& SkinSlot::Of(WornSkins::Slot worn)
{
    return *std::ranges::find(slots, worn, &SkinSlot::worn);
}

const SkinSlot* SkinSlot::Find(int32_t section, int32_t type)
{
    // Two types share the slot of another: dyed hair is worn as hair and pinned lashes as lashes.
    // Asked for dyed hair, this returns the row of hairSkin, whose type is MakeUpTypeHair and not
    // the one asked for.
    if (section == makeUp && type == MakeUpTypeSelectDyeHair) type = MakeUpTypeHair;
    if (section == makeUp && type == MakeUpTypePintLashes) type = MakeUpTypeEyelash;
    auto found = std::ranges::find_if(slots, [&](auto& slot) { return slot.section == section && slot.type == type; });
    // Null means that the section and type have no place on the figure, so callers must test for
    // it.
    return found == std::end(slots) ? nullptr : found;
}

} // namespace NerioGame
