#pragma once

#include <cstdint>
#include <string>

#include "engine/core/enum_names.h"

namespace NerioGame {

struct DRItem;

// How an item's amount is written
enum class ItemShowStype
{
    Add = 1,
    Mult,
    Step,
    Time,
    Empty
};
ENUM_NAMES(ItemShowStype, Add, Mult, Step, Time, Empty)

struct ItemTextFormatter
{
    static std::string FormatItemAmount(const DRItem& item, int32_t num);
    static std::string FormatItemAmountSigned(const DRItem& item, int32_t num); // "+5" where the other has "5"
    static std::string FormatDuration(int32_t num);                             // s; "59min", "2h", "1h5min"
};

} // namespace NerioGame
