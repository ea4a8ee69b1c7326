/*
 * Declares the server's form of an outfit, which is built from a CharacterModel and turned back
 * into one. It holds only part of the model's fields, so a trip from model to record and back
 * loses the rest, while a trip from record to model and back keeps everything.
 */
#pragma once

#include <memory>

#include "game/player/character_model.h"

namespace NerioGame {

// One character's outfit as the server keeps it.
struct CharactersDicItem
{
    using Slot = CharacterModel::Slot;

    // Names all data members below, in the order of their declaration.
    FIELDS(CharactersDicItem, void, id, characName, ResourcePath, hairSkinPath, blushSkinPath, lipstickSkinPath,
           eyebrowSkinPath, eyeShadowSkinPath, clothSkinPath, pantsSkinPath, shoesSkinPath, bagSkin, dressSkin,
           earringSkin, necklaceSkin, coatSkin, faceSkin, braceletSkin, backgroundName, hasShaveLegHair,
           needRemoveExtraSkinList, needRemoveUnderTakeType, needRemoveUnderTakeMakeUpType, DinnerScenesSkin,
           DinnerRoseSkin, DinnerWineSkin, DinnerCandleSkin, RestaurantType, glassSkin, sockSkin)

    CharactersDicItem() = default;
    // Explicit, because the conversion drops fields and shouldn't happen unnoticed.
    explicit CharactersDicItem(const CharacterModel& outfit);
    std::shared_ptr<CharacterModel> ToOutfit() const;

    // The outfit's `characID`.
    int32_t id = 0;
    Slot characName, ResourcePath;
    Slot hairSkinPath, blushSkinPath, lipstickSkinPath, eyebrowSkinPath, eyeShadowSkinPath, clothSkinPath,
        pantsSkinPath, shoesSkinPath, bagSkin, dressSkin, earringSkin, necklaceSkin, coatSkin, faceSkin, braceletSkin;
    Slot backgroundName;
    bool hasShaveLegHair = false;
    std::vector<std::string> needRemoveExtraSkinList;
    // Matches `needRemoveUnderTakeDressType` of the outfit, despite the shorter name.
    std::vector<int32_t> needRemoveUnderTakeType; // of the dress-up section
    std::vector<int32_t> needRemoveUnderTakeMakeUpType;
    Slot DinnerScenesSkin, DinnerRoseSkin, DinnerWineSkin, DinnerCandleSkin;
    int32_t RestaurantType = 0;
    Slot glassSkin, sockSkin;
};

} // namespace NerioGame
