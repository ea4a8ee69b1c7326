#pragma once

#include "app/data_table.h"

namespace NerioGame {

// The order in which a player meets the chapters.
struct DRStoryLine : app::DataRow
{
    FIELDS(DRStoryLine, DataRow, StoryLine, ExpDiv, KeyValue)

    std::string StoryLine; // their ids with "-" between them
    std::string ExpDiv;
    int32_t KeyValue = 0;
};

} // namespace NerioGame
