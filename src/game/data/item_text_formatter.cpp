/*
 * Writes an item's amount as players read it, in a form chosen by the style in its row. The signed
 * variant handles one style itself and leaves the rest to the plain one.
 */
#include "game/data/item_text_formatter.h"

#include "engine/core/format.h"
#include "game/data/rows/dr_item.h"
#include "game/framework/constant.h"
#include "game/framework/prelude.h"

namespace NerioGame {

namespace {

// These items are so many moves each; how many of them there are isn't shown.
std::string FormatMoves(int32_t itemId)
{
    // Other items give 0 here and so an empty text.
    int moves = itemId == Constant::Item::Moves3 ? 3 : itemId == Constant::Item::Moves5 ? 5 : 0;
    return moves > 0 ? Format("{0} moves", moves) : "";
}

} // namespace

std::string ItemTextFormatter::FormatItemAmount(const DRItem& item, int32_t num)
{
    switch (static_cast<ItemShowStype>(item.Style)) {
    case ItemShowStype::Add:
    case ItemShowStype::Empty: return Format("{0}", num);
    case ItemShowStype::Mult: return Format("x{0}", num);
    case ItemShowStype::Step: return FormatMoves(item.Id);
    case ItemShowStype::Time: return FormatDuration(num);
    }
    // Reached when the row's number matches no style, since the cast doesn't check it.
    return "";
}

std::string ItemTextFormatter::FormatItemAmountSigned(const DRItem& item, int32_t num)
{
    bool isAdded = static_cast<ItemShowStype>(item.Style) == ItemShowStype::Add;
    return isAdded ? Format("+{0}", num) : FormatItemAmount(item, num);
}

std::string ItemTextFormatter::FormatDuration(int32_t num)
{
    // For 3900 s this gives 1 hour and 65 % 60 = 5 minutes, "1h5min". Seconds left over are
    // dropped, so 59 s is "0min".
    int hours = num / 3600, minutes = num / 60 % 60;
    if (hours == 0) return Format("{0}min", minutes);
    return minutes == 0 ? Format("{0}h", hours) : Format("{0}h{1}min", hours, minutes);
}

} // namespace NerioGame
