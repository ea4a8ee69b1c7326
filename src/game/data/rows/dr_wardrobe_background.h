#pragma once

#include "app/data_table.h"

namespace NerioGame {

// A room behind a character in the wardrobe.
struct DRWardrobeBackground : app::DataRow
{
    FIELDS(DRWardrobeBackground, DataRow, BgSprite, BgPath, IsFemale, PriceType, Price)

    std::string BgSprite;
    std::string BgPath;
    int32_t IsFemale = 0;
    int32_t PriceType = 0; // as in `DRWardrobe`
    int32_t Price = 0;     // 0: everybody has it
};

} // namespace NerioGame
