#pragma once

#include "app/data_table.h"

namespace NerioGame {

// Something to wear in the wardrobe of one character.
struct DRWardrobe : app::DataRow
{
    FIELDS(DRWardrobe, DataRow, CharacterID, StoryCharacterID, Type, Part, Charm, StarLevel, PriceType, Price,
           SpriteName, SkinPathStory, SkinPathWardrobe, Show, DefaultSkin, ShadowSkin, ExclusivePart)

    int32_t CharacterID = 0;
    int32_t StoryCharacterID = 0; // the same character in the story
    int32_t Type = 0;             // `WardrobeType`
    int32_t Part = 0;             // `WardrobePart`
    int32_t Charm = 0;
    int32_t StarLevel = 0;
    int32_t PriceType = 0; // 1 diamonds, 2 coins, 3 money, -1 not sold
    int32_t Price = 0;
    std::string SpriteName;
    std::string SkinPathStory;
    std::string SkinPathWardrobe;
    int32_t Show = 0;        // 1: offered
    int32_t DefaultSkin = 0; // not 0: worn from the start
    int32_t ShadowSkin = 0;
    std::vector<int32_t> ExclusivePart; // parts that can't be worn with it
};

} // namespace NerioGame
