#pragma once

#include "app/data_table.h"

namespace NerioGame {

// The look of a reward: one thing, or a chest of them.
struct DRItemCollection : app::DataRow
{
    FIELDS(DRItemCollection, DataRow, Type, Icon)

    int32_t Type = 0; // 0: one thing
    std::string Icon;
};

} // namespace NerioGame
