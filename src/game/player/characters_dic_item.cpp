#include "game/player/characters_dic_item.h"

namespace NerioGame {

namespace {

using Item = CharactersDicItem;
using Outfit = CharacterModel;

constexpr std::pair<Item::Slot Item::*, Outfit::Slot Outfit::*> slots[] = {
    {&Item::characName, &Outfit::characName},
    {&Item::ResourcePath, &Outfit::ResourcePath},
    {&Item::hairSkinPath, &Outfit::hairSkinPath},
    {&Item::blushSkinPath, &Outfit::blushSkinPath},
    {&Item::lipstickSkinPath, &Outfit::lipstickSkinPath},
    {&Item::eyebrowSkinPath, &Outfit::eyebrowSkinPath},
    {&Item::eyeShadowSkinPath, &Outfit::eyeShadowSkinPath},
    {&Item::clothSkinPath, &Outfit::clothSkinPath},
    {&Item::pantsSkinPath, &Outfit::pantsSkinPath},
    {&Item::shoesSkinPath, &Outfit::shoesSkinPath},
    {&Item::bagSkin, &Outfit::bagSkin},
    {&Item::dressSkin, &Outfit::dressSkin},
    {&Item::earringSkin, &Outfit::earringSkin},
    {&Item::necklaceSkin, &Outfit::necklaceSkin},
    {&Item::coatSkin, &Outfit::coatSkin},
    {&Item::faceSkin, &Outfit::faceSkin},
    {&Item::braceletSkin, &Outfit::braceletSkin},
    {&Item::backgroundName, &Outfit::backgroundName},
    {&Item::DinnerScenesSkin, &Outfit::DinnerScenesSkin},
    {&Item::DinnerRoseSkin, &Outfit::DinnerRoseSkin},
    {&Item::DinnerWineSkin, &Outfit::DinnerWineSkin},
    {&Item::DinnerCandleSkin, &Outfit::DinnerCandleSkin},
    {&Item::glassSkin, &Outfit::glassSkin},
    {&Item::sockSkin, &Outfit::sockSkin},
};

} // namespace

CharactersDicItem::CharactersDicItem(const CharacterModel& outfit)
    : id(outfit.characID),
      hasShaveLegHair(outfit.hasShaveLegHair),
      needRemoveExtraSkinList(outfit.needRemoveExtraSkinList),
      needRemoveUnderTakeType(outfit.needRemoveUnderTakeDressType),
      needRemoveUnderTakeMakeUpType(outfit.needRemoveUnderTakeMakeUpType),
      RestaurantType(outfit.RestaurantType)
{
    for (auto [here, there] : slots) this->*here = outfit.*there;
}

std::shared_ptr<CharacterModel> CharactersDicItem::ToOutfit() const
{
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
