#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/events.h"
#include "game/framework/prelude.h"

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
class SwipeListener : public Component, public PointerDownHandler, public DragHandler, public PointerUpHandler
{
    FIELDS(SwipeListener, Component, executeMultipleTimes, offsetTime, slidingDistance)
public:
    bool executeMultipleTimes = false; // the same direction again while the finger goes on
    float offsetTime = 0.1f;           // s between two looks at the movement
    float slidingDistance = 80;        // pixels

    void SetSlideListener(Action<int> listener) { slideListener = std::move(listener); } // 1 left, -1 right

    void OnPointerDown(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

private:
    SwipeDirection DirectionFrom(Vec2 start, Vec2 end) const;

    Vec2 startPosition{0};
    SwipeDirection direction = SwipeDirection::None;
    double dragTimer = 0;
    Action<int> slideListener;
};

} // namespace NerioGame
