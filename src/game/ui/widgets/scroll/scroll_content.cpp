/*
 * Remembers, for each axis, the way of the last movement in a drag that reached the threshold, and
 * hands both to the listener when the drag ends.
 */
#include "game/ui/widgets/scroll/scroll_content.h"

#include "engine/core/log.h"

namespace NerioGame {

REGISTER_TYPE(ScrollContent);

void ScrollContent::OnDragBegin(const PointerEvent&)
{
    verticalDirection = horizontalDirection = DragDirection::None;
    beginDragAction();
}

void ScrollContent::OnDrag(const PointerEvent& event)
{
    Log::Debug("delta = {0}", WriteLiteral(event.delta));
    auto read = [](float delta, DragDirection& direction, DragDirection forwards, DragDirection backwards) {
        // A smaller delta keeps the earlier way: 8 and then 2 still counts as forwards, 8 and then
        // -6 as backwards.
        if (delta >= DragThreshold) direction = forwards;
        if (delta <= -DragThreshold) direction = backwards;
    };
    read(event.delta.y, verticalDirection, DragDirection::Down, DragDirection::Up);
    read(event.delta.x, horizontalDirection, DragDirection::Right, DragDirection::Left);
}

void ScrollContent::OnDragEnd(const PointerEvent&)
{
    endDragAction(verticalDirection, horizontalDirection);
}

} // namespace NerioGame
