#pragma once

#include "app/data_table.h"
#include "game/data/numbered_columns.h"

namespace NerioGame {

// What a character may say in the wardrobe.
struct DRCharactersBubble : app::DataRow
{
    FIELDS(DRCharactersBubble, DataRow, BubbleString1, BubbleString2, BubbleString3, Sprite, BubbleRate1, BubbleRate2,
           BubbleRate3)
    NUMBERED_COLUMNS(BubbleString, 1, BubbleString1, BubbleString2, BubbleString3)
    NUMBERED_COLUMNS(BubbleRate, 1, BubbleRate1, BubbleRate2, BubbleRate3)

    std::string BubbleString1; // text keys
    std::string BubbleString2;
    std::string BubbleString3;
    std::string Sprite;
    int32_t BubbleRate1 = 0; // how often, beside the other two
    int32_t BubbleRate2 = 0;
    int32_t BubbleRate3 = 0;
};

} // namespace NerioGame
