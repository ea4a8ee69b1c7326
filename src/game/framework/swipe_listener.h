#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/events.h"

namespace NerioGame {

enum class SwipeDirection
{
    None = 0,
    Up = 1,
    Down = 2,
    Left = 3,
    Right = 4
};

// Reports swipes to the left and to the right over its element.
class SwipeListener : public engine::Component,
                      public engine::PointerDownHandler,
                      public engine::DragHandler,
                      public engine::PointerUpHandler
{
    FIELDS(SwipeListener, Component, executeMultipleTimes, offsetTime, slidingDistance)
public:
    bool executeMultipleTimes = false; // the same direction again while the finger goes on
    float offsetTime = 0.1f;           // s between two looks at the movement
    float slidingDistance = 80;        // pixels

    void SetSlideListener(engine::Action<int> listener) { slideListener = std::move(listener); } // 1 left, -1 right

    void OnPointerDown(const engine::PointerEvent& event) override;
    void OnDrag(const engine::PointerEvent& event) override;
    void OnPointerUp(const engine::PointerEvent& event) override;

private:
    SwipeDirection DirectionFrom(engine::Vec2 start, engine::Vec2 end) const;

    engine::Vec2 startPosition{0};
    SwipeDirection direction = SwipeDirection::None;
    double dragTimer = 0;
    engine::Action<int> slideListener;
};

} // namespace NerioGame
