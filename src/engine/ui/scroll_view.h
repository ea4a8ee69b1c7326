#pragma once

#include "engine/core/fields.h"
#include "engine/ui/events.h"
#include "engine/ui/layout.h"

namespace engine {

class Scrollbar;

// Moves its content under the finger. Position 0 is left and bottom, 1 is right and top; writing it ends all movement.
class ScrollView : public Component,
                   public DragReadyHandler,
                   public DragBeginHandler,
                   public DragHandler,
                   public DragEndHandler,
                   public WheelHandler
{
    FIELDS(ScrollView, Component, content, viewport, horizontal, vertical, movement, elasticity, inertia, deceleration,
           wheelStep, horizontalBar, verticalBar, changed)
public:
    enum class Movement
    {
        Free,
        Elastic, // may be pulled beyond its ends, and swings back
        Clamped
    };

    Vec2 Position() const;
    void SetPosition(Vec2 position);
    void SetPositionX(float x) { SetPosition({x, Position().y}); }
    void SetPositionY(float y) { SetPosition({Position().x, y}); }
    Vec2 Velocity() const { return m_velocity; } // units a second
    void SetVelocity(Vec2 velocity) { m_velocity = velocity; }
    void StopMovement() { m_velocity = Vec2(0); }
    bool IsDragging() const { return m_isDragging; }
    Vec2 Overshoot() const; // how far the content has to go back to lie within its ends

    void OnDragReady(const PointerEvent& event) override;
    void OnDragBegin(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override;
    void OnWheel(const PointerEvent& event) override;

    Ref<Rectangle> content;
    Ref<Rectangle> viewport; // itself by default
    bool horizontal = false, vertical = true;
    Movement movement = Movement::Elastic;
    float elasticity = 0.1f; // s, to swing back
    bool inertia = true;
    float deceleration = 0.135f; // what is left of the speed after a second
    float wheelStep = 40;        // units a line
    Ref<Scrollbar> horizontalBar, verticalBar;
    Action<Vec2> changed;

protected:
    void Activated() override;
    void Deactivated() override;

private:
    void LateUpdate() override;
    struct Extents // in the viewport's units; content smaller than the view counts as large as the view
    {
        Box view, content;
    };
    Extents Measure() const;
    const Rectangle& View() const { return viewport ? *viewport : *Rect(); }
    void MoveContent(Vec2 way);
    void SwingBack(int axis, float overshoot, float seconds);
    void Glide(int axis, float seconds);
    void Report();

    bool m_isDragging = false;
    Vec2 m_velocity{0};
    Vec2 m_finger{0}, m_contentAtStart{0}; // when the drag began
    Vec2 m_lastContent{0};
    Vec2 m_reported{-1};
};
ENUM_NAMES(ScrollView::Movement, Free, Elastic, Clamped)

} // namespace engine
