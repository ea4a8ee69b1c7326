/*
 * Gives numbers to the places where an outfit or a room can change, and to the steps and choices
 * of some tasks. A slot number has a meaning only together with its section: 5 is a bracelet in
 * DressUpType but a necklace in MakeUpType. The enums are unscoped, so their names share the
 * namespace, which is why they carry long prefixes, and their values turn into integers without a
 * cast. Data refers to the numbers, so an existing value must keep its meaning.
 */
#pragma once

#include <cstdint>

namespace NerioGame {

// Where something is worn or placed: a section, and in it a slot of that section's own list. Tasks, skins and saved
// outfits name slots by these numbers.
enum ChangeSectionType : int32_t
{
    // These count up from 0 by position, so a new section belongs at the end; inserting one
    // earlier would renumber those after it.
    ChangeSectionTypeDressUp,
    ChangeSectionTypeMakeUp,
    ChangeSectionTypeRoom,
    ChangeSectionTypeFurniture
};

// The numbers are written out, so the order of the lines has no effect. A slot left at zero means
// the shirt, so zero can't stand for "nothing". Beside garments the list holds actions, such as
// removing a coat or dyeing a dress, which take slots in the same way.
enum DressUpType : int32_t
{
    DressUpTypeShirt = 0,
    DressUpTypeTrousers = 1,
    DressUpTypeShoes = 2,
    DressUpTypeDress = 3,
    DressUpTypeBag = 4,
    DressUpTypeBracelet = 5,
    DressUpTypeRemoveSuite = 6,
    DressUpTypeCoat = 7,
    DressUpTypeGlass = 8,
    DressUpTypeSocks = 9,
    // The number 10 is not used, so code that walks from the first value to the last must expect a
    // gap.
    DressUpTypeRemoveCoat = 11,
    DressUpTypeTie = 12,
    DressUpTypeWearPerFume = 13,
    DressUpTypeWearPerfumeSelect = 14,
    DressUpTypeScarf = 15,
    DressUpTypeHat = 16,
    DressUpTypeGoggles = 17,
    DressUpTypeRemoveRachaelThings = 18,
    DressUpTypeGloves = 19,
    DressUpTypeMeditate = 20,
    DressUpTypeGun = 21,
    DressUpTypeRepairHoles = 22,
    DressUpTypeRepairDressTail = 23,
    DressUpTypeRepairDressUpper = 24,
    DressUpTypeIronDress = 25,
    DressUpTypeAddFeather = 26,
    DressUpTypeAddJewelry = 27,
    DressUpTypeAddBelt = 28,
    DressUpTypeChooseDressType = 29,
    DressUpTypeDyeDress = 30,
    DressUpTypeChooseFabric = 31,
    DressUpTypePickGiftBox = 32,
    DressUpTypeTattooing = 33,
    DressUpTypeBodyLotion = 34,
    // The second bracelet slot has a number far from the first, 35 against 5, so a range check
    // can't find them together.
    DressUpTypeBraceletR = 35,
    DressUpTypeAddMask = 36
};

// Numbered by hand like the clothes, with zero for hair. Similar names are separate slots and
// don't stand in for each other: washing the face is 7, 60 or 87, depending on the variant. Some
// names lack the word Type but belong to the same list.
enum MakeUpType : int32_t
{
    MakeUpTypeHair = 0,
    MakeUpTypeBask = 1,
    MakeUpTypeLipsticks = 2,
    MakeUpTypeEyeBrows = 3,
    MakeUpTypeEyeShadow = 4,
    MakeUpTypeNecklace = 5,
    MakeUpTypeEarrings = 6,
    MakeUpTypeWashFace = 7,
    MakeUpTypeAcne = 8,
    MakeUpTypeDarkCircles = 9,
    MakeUpTypeDarkFacialMask = 10,
    MakeUpTypeFoundation = 11,
    MakeUpTypeArmpitHair = 12,
    MakeUpTypeLegHair = 13,
    MakeUpTypeWashHair = 14,
    MakeUpTypeDryHair = 15,
    MakeUpTypeRemoveMakeUp = 16,
    MakeUpTypeBookDinner = 17,
    MakeUpTypeApplyMask = 18,
    MakeUpTypeApplyRemoveMask = 19,
    MakeUpTypeDropHair = 20,
    MakeUpTypeDyeHair = 21,
    MakeUpTypeApplyMakeUp = 22,
    MakeUpTypeTypeRemoveGlass = 23,
    MakeUpTypeApplyEyeMask = 24,
    MakeUpTypeRemoveEyeMask = 25,
    MakeUpTypeShaveFace = 26,
    MakeUpTypeApplySunBlock = 27,
    MakeUpTypePermHair = 28,
    MakeUpTypeTrimEyebrow = 29,
    MakeUpTypePupil = 30,
    MakeUpTypeNailArt = 31,
    MakeUpTypeTrimPowderContour = 32,
    MakeUpTypeEyelash = 33,
    MakeUpTypeCombHair = 34,
    MakeUpTypeHairBand = 35,
    MakeUpTypeClearBlackHead = 36,
    MakeUpTypeApplyLipMask = 37,
    MakeUpTypeNoseHair = 38,
    MakeUpTypeWaxEyebrows = 39,
    MakeUpTypeHairMask = 40,
    MakeUpTypeRinseHairMask = 41,
    MakeUpTypeBraidHair = 42,
    MakeUpTypeApplyLipLiner = 43,
    MakeUpTypeApplyLipAuto = 44,
    MakeUpTypeSteamFace = 45,
    MakeUpTypeApplyEyeliner = 46,
    MakeUpTypeApplyEyeMakeup = 47,
    MakeUpTypeCurlHair = 48,
    MakeUpApplyHairspray = 49,
    MakeUpApplyToner = 50,
    MakeUpWearContactLenses = 51,
    MakeUpTypeWashFaceTools = 52,
    MakeUpTypeWholeBodySunBlock = 53,
    MakeUpTypeApplyEssence = 54,
    MakeUpTypeApplyFoundation = 55,
    MakeUpTypeApplyFalseEyelashes = 56,
    MakeUpTypeApplyLiquidBlush = 57,
    MakeUpTypeApplyShaveLeg = 58,
    MakeUpTypeApplyBodyHair = 59,
    MakeUpTypeWashFaceV2 = 60,
    MakeUpTypeSprayFacialToner = 61,
    MakeUpTypeWearSteamEyeMask = 62,
    MakeUpTypeFacialMassage = 63,
    MakeUpTypeMakeupFixer = 64,
    MakeUpTypeApplyMascara = 65,
    MakeUpTypeHairMaskNoEquip = 66,
    MakeUpTypeStraigeHair = 67,
    MakeUpTypeEaringClean = 68,
    MakeUpTypeAnceTreatment = 69,
    MakeUpTypeEssentialOil = 70,
    // The number 71 is not used, so the values run to 87 but there are only 87 of them, not 88. An
    // array indexed by slot needs 88 places.
    MakeUpTypeLipHair = 72,
    MakeUpTypeBlackHead = 73,
    MakeUpTypeApplyEssentialOilComb = 74,
    MakeUpTypeApplyEyewashSolutions = 75,
    MakeUpTypeSelectDyeHair = 76,
    MakeUpTypeGiveNeckMassage = 77,
    MakeUpTypeApplyFoundation2 = 78,
    MakeUpTypeBrushLash = 79,
    MakeUpTypePintLashes = 80,
    MakeUpApplyFreckles = 81,
    MakeUpTypeAcnePatch = 82,
    MakeUpLaserHairRemoval = 83,
    MakeUpApplyHairSerum = 84,
    MakeUpApplyWashFaceAndRemoveMakeUp = 85,
    MakeUpApplyDeodorant = 86,
    MakeUpTypeWashFaceV3 = 87
};

// Counted by position from 0, so the wall is 0 and the floor 1.
enum DecorateRoomType : int32_t
{
    DecorateRoomTypeWall,
    DecorateRoomTypeFloor
};

// Also counted by position, from 0 for the desk to 6 for the plant; new kinds go at the end to
// keep these numbers.
enum DecorateFurnitureType : int32_t
{
    DecorateFurnitureTypeDesk,
    DecorateFurnitureTypeChair,
    DecorateFurnitureTypeLamp,
    DecorateFurnitureTypeShelf,
    DecorateFurnitureTypeWallArt,
    DecorateFurnitureTypeCarpet,
    DecorateFurnitureTypePlant
};

// Steps of the dinner and pumpkin tasks
enum DinnerProcessType : int32_t
{
    // Starts at 1 and the rest follow, up to 5 for the rose with candle. Zero is therefore none of
    // the steps, unlike in the slot lists above.
    DinnerProcessTypeDinner = 1,
    DinnerProcessTypeRose,
    DinnerProcessTypeWine,
    DinnerProcessTypeCandle,
    DinnerProcessTypeRoseMixCandle
};

// Counts from 1 to 3, so a list that starts at index 0 needs the value less one.
enum DinnerRestaurantType : int32_t
{
    DinnerRestaurantTypeCityView = 1,
    DinnerRestaurantTypeSunSet,
    DinnerRestaurantTypeFoggy
};

// Runs from 1 for cleaning to 4 for lighting; zero names no step.
enum PumkinProcessType : int32_t
{
    PumkinProcessTypeClean = 1,
    PumkinProcessTypeScoop,
    PumkinProcessTypeCarve,
    PumkinProcessTypeLight
};

} // namespace NerioGame
