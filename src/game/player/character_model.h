#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/fields.h"
#include "engine/core/record.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What one character wears, as it is saved: the skin in every slot, what was taken off, and a few choices. A slot may
// be empty or never set: nothing is worn there either way, and both survive saving.
struct CharacterModel : Record
{
    using Slot = std::optional<std::string>;

    FIELDS(CharacterModel, void, characID, characName, ResourcePath, needRemoveExtraSkinList, cacheEquipSkinList,
           needRemoveUnderTakeDressType, needRemoveUnderTakeMakeUpType, cacheSpecialSpineSkinList,
           cacheSpecialClickSpineSkinList, eyeSkin, eyebrowSkinPath, eyeShadowSkinPath, eyelashSKin, earringSkin,
           hairSkinPath, blushSkinPath, lipstickSkinPath, clothSkinPath, pantsSkinPath, shoesSkinPath, bagSkin,
           dressSkin, necklaceSkin, faceSkin, coatSkin, glassSkin, sockSkin, tieSkin, braceletSkin, braceletRightSkin,
           nailSkin, backgroundName, hasShaveLegHair, isInMasking, hairBand, scarfSkin, hatSkin, gogglesSkin,
           glovesSkin, beltSkin, jewelrySkin, featherSkin, giftBoxSkin, tattooingSkin, maskSkin, pumkinShapeType,
           pumkinShapeSkin, pumkinLightSkin, plantSkin, carpetSkin, chairSkin, floorSkin, lampSkin, paintingSkin,
           pendantSkin, tableSkin, wallSkin, dressChooseType, dressDyeType, dressFabricType, RestaurantType,
           DinnerScenesSkin, DinnerRoseSkin, DinnerWineSkin, DinnerCandleSkin, putAside)

    int32_t characID = 0;
    Slot characName, ResourcePath;
    std::vector<std::string> needRemoveExtraSkinList;                                 // overlays that were taken off
    std::vector<std::string> cacheEquipSkinList;                                      // extras that are worn
    std::vector<int32_t> needRemoveUnderTakeDressType, needRemoveUnderTakeMakeUpType; // slots without their under-skin
    std::vector<std::string> cacheSpecialSpineSkinList, cacheSpecialClickSpineSkinList; // earned in special tasks
    std::vector<std::string> putAside; // what she wore before something else came, the last at the end

    Slot eyeSkin, eyebrowSkinPath, eyeShadowSkinPath, eyelashSKin, earringSkin, hairSkinPath, blushSkinPath,
        lipstickSkinPath, clothSkinPath, pantsSkinPath, shoesSkinPath, bagSkin, dressSkin, necklaceSkin, faceSkin,
        coatSkin, glassSkin, sockSkin, tieSkin, braceletSkin, braceletRightSkin, nailSkin;
    Slot backgroundName;
    bool hasShaveLegHair = false;
    bool isInMasking = false; // wears the mask of a mask task
    Slot hairBand, scarfSkin, hatSkin, gogglesSkin, glovesSkin, beltSkin, jewelrySkin, featherSkin, giftBoxSkin,
        tattooingSkin, maskSkin;

    int32_t pumkinShapeType = 0;
    Slot pumkinShapeSkin, pumkinLightSkin;
    Slot plantSkin, carpetSkin, chairSkin, floorSkin, lampSkin, paintingSkin, pendantSkin, tableSkin, wallSkin;
    int32_t dressChooseType = 0, dressDyeType = 0, dressFabricType = 0; // 0 or less: not chosen
    int32_t RestaurantType = 0;                                         // `DinnerRestaurantType`
    Slot DinnerScenesSkin, DinnerRoseSkin, DinnerWineSkin, DinnerCandleSkin;

    std::shared_ptr<CharacterModel> Clone() const { return std::make_shared<CharacterModel>(*this); }
};

} // namespace NerioGame
