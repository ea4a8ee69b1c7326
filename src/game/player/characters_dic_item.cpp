/*
 * Translates between the outfit the game works with and the smaller record the server keeps. A
 * table pairs the optional slots of both types, and the constructor and ToOutfit walk it in
 * opposite directions, so a slot can't be copied one way and forgotten the other. Fields that
 * aren't slots are copied by hand in both places and must be kept in step there.
 */
#include "game/player/characters_dic_item.h"

namespace NerioGame {

namespace {

using DicItem = CharactersDicItem;
using Outfit = CharacterModel;

// Each row joins a slot here with the one of the same name in the outfit. A slot added to the
// server's record needs a row, or it is lost in both directions without an error.
constexpr std::pair<DicItem::Slot DicItem::*, Outfit::Slot Outfit::*> slots[] = {
    {&DicItem::characName, &Outfit::characName},
    {&DicItem::ResourcePath, &Outfit::ResourcePath},
    {&DicItem::hairSkinPath, &Outfit::hairSkinPath},
    {&DicItem::blushSkinPath, &Outfit::blushSkinPath},
    {&DicItem::lipstickSkinPath, &Outfit::lipstickSkinPath},
    {&DicItem::eyebrowSkinPath, &Outfit::eyebrowSkinPath},
    {&DicItem::eyeShadowSkinPath, &Outfit::eyeShadowSkinPath},
    {&DicItem::clothSkinPath, &Outfit::clothSkinPath},
    {&DicItem::pantsSkinPath, &Outfit::pantsSkinPath},
    {&DicItem::shoesSkinPath, &Outfit::shoesSkinPath},
    {&DicItem::bagSkin, &Outfit::bagSkin},
    {&DicItem::dressSkin, &Outfit::dressSkin},
    {&DicItem::earringSkin, &Outfit::earringSkin},
    {&DicItem::necklaceSkin, &Outfit::necklaceSkin},
    {&DicItem::coatSkin, &Outfit::coatSkin},
    {&DicItem::faceSkin, &Outfit::faceSkin},
    {&DicItem::braceletSkin, &Outfit::braceletSkin},
    {&DicItem::backgroundName, &Outfit::backgroundName},
    {&DicItem::DinnerScenesSkin, &Outfit::DinnerScenesSkin},
    {&DicItem::DinnerRoseSkin, &Outfit::DinnerRoseSkin},
    {&DicItem::DinnerWineSkin, &Outfit::DinnerWineSkin},
    {&DicItem::DinnerCandleSkin, &Outfit::DinnerCandleSkin},
    {&DicItem::glassSkin, &Outfit::glassSkin},
    {&DicItem::sockSkin, &Outfit::sockSkin},
};

} // namespace

// Outfit fields without a counterpart here, such as eyeSkin, hairBand or putAside, are dropped.
CharactersDicItem::CharactersDicItem(const CharacterModel& outfit)
    : id(outfit.characID),
      hasShaveLegHair(outfit.hasShaveLegHair),
      needRemoveExtraSkinList(outfit.needRemoveExtraSkinList),
      needRemoveUnderTakeType(outfit.needRemoveUnderTakeDressType),
      needRemoveUnderTakeMakeUpType(outfit.needRemoveUnderTakeMakeUpType),
      RestaurantType(outfit.RestaurantType)
{
    // The whole optional is copied, so a slot that is empty and one that was never set stay
    // different.
    for (auto [here, there] : slots) this->*here = outfit.*there;
}

std::shared_ptr<CharacterModel> CharactersDicItem::ToOutfit() const
{
    // Starts from a default outfit: whatever the server doesn't keep has its initial value
    // afterwards, so the result can't simply replace a fuller outfit without losing those fields.
    auto outfit = std::make_shared<CharacterModel>();
    outfit->characID = id;
    outfit->hasShaveLegHair = hasShaveLegHair;
    outfit->needRemoveExtraSkinList = needRemoveExtraSkinList;
    outfit->needRemoveUnderTakeDressType = needRemoveUnderTakeType;
    outfit->needRemoveUnderTakeMakeUpType = needRemoveUnderTakeMakeUpType;
    outfit->RestaurantType = RestaurantType;
    for (auto [here, there] : slots) (*outfit).*there = this->*here;
    return outfit;
}

} // namespace NerioGame
