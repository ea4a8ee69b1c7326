#pragma once

#include "app/data_table.h"

namespace NerioGame {

// Something a player can own or win.
struct DRItem : app::DataRow
{
    FIELDS(DRItem, DataRow, Name, Type, Priority, Group, IconM, Style)

    std::string Name;
    int32_t Type = 0; // 2: granted for a time
    int32_t Priority = 0;
    int32_t Group = 0; // lists are ordered by it, then by priority
    std::string IconM;
    int32_t Style = 0; // `ItemShowStype`
};

} // namespace NerioGame
