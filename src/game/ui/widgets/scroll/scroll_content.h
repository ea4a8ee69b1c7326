#pragma once

#include "engine/core/fields.h"
#include "engine/ui/events.h"

namespace NerioGame {

// Tells at the end of a drag which ways the finger went last.
class ScrollContent : public engine::Component,
                      public engine::DragBeginHandler,
                      public engine::DragHandler,
                      public engine::DragEndHandler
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

    void OnDragBegin(const engine::PointerEvent&) override;
    void OnDrag(const engine::PointerEvent& event) override;
    void OnDragEnd(const engine::PointerEvent&) override;

    engine::Action<> beginDragAction;
    engine::Action<DragDirection, DragDirection> endDragAction; // vertical, horizontal

private:
    DragDirection verticalDirection = DragDirection::None, horizontalDirection = DragDirection::None;
};

} // namespace NerioGame
