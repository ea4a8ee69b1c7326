/*
 * Lays the list out at once, so that rows just switched on count, then compares the row's lower
 * edge with that of the list's parent.
 */
#include "game/story/phone/list_room.h"

#include <algorithm>

#include "engine/ui/layout.h"

namespace NerioGame {

float HiddenBelow(const engine::Object& list, const engine::Object& row)
{
    engine::Layout::Now(*list.Rect());
    const engine::Rectangle& window = *list.Parent()->Rect();
    // Edges at -100 and -130 give 30; a row that ends higher gives 0.
    return std::max(0.0f, window.Local().Bottom() - row.Rect()->BoundsIn(window).Bottom());
}

} // namespace NerioGame
