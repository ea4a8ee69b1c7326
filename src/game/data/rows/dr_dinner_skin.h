#pragma once

#include "app/data_table.h"

namespace NerioGame {

// A choice of the dinner task.
struct DRDinnerSkin : app::DataRow
{
    FIELDS(DRDinnerSkin, DataRow, ChapterID, SkinPath, Title, SpriteName, RestaurantType, DinnerProcessType)

    int32_t ChapterID = 0;
    std::string SkinPath; // in step 5 two of them, "candle,rose"
    std::string Title;
    std::string SpriteName;
    int32_t RestaurantType = 0;
    int32_t DinnerProcessType = 0; // `DinnerProcessType`
};

} // namespace NerioGame
