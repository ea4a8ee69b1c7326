#pragma once

#include "engine/core/fields.h"
#include "engine/ui/events.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Tells at the end of a drag which ways the finger went last.
class ScrollContent : public Component, public DragBeginHandler, public DragHandler, public DragEndHandler
{
    FIELDS(ScrollContent, Component, beginDragAction, endDragAction)
public:
    // Up and down are those of the view: up while the finger moves down.
    enum class DragDirection
    {
        None,
        Up,
        Down,
        Left,
        Right
    };
    static constexpr float DragThreshold = 5; // pixels from one frame to the next

    void OnDragBegin(const PointerEvent&) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent&) override;

    Action<> beginDragAction;
    Action<DragDirection, DragDirection> endDragAction; // vertical, horizontal

private:
    DragDirection verticalDirection = DragDirection::None, horizontalDirection = DragDirection::None;
};

} // namespace NerioGame
