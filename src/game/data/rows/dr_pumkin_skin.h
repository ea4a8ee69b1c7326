#pragma once

#include "app/data_table.h"

namespace NerioGame {

// A choice of the pumpkin task, with the columns of the dinner's.
struct DRPumkinSkin : app::DataRow
{
    FIELDS(DRPumkinSkin, DataRow, ChapterID, SkinPath, Title, SpriteName, RestaurantType, DinnerProcessType)

    int32_t ChapterID = 0;
    std::string SkinPath;
    std::string Title;
    std::string SpriteName;
    int32_t RestaurantType = 0;
    int32_t DinnerProcessType = 0; // the step
};

} // namespace NerioGame
