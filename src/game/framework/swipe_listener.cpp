/*
 * Turns drags into slide calls: OnPointerDown notes the start, and OnDrag, once its timer passes
 * offsetTime, judges the way from there and begins a new stretch. A left swipe calls slideListener
 * with 1, a right one with -1.
 */
#include "game/framework/swipe_listener.h"

#include "engine/core/clock.h"
#include "engine/core/log.h"

namespace NerioGame {

REGISTER_TYPE(SwipeListener);

void SwipeListener::OnPointerDown(const PointerEvent& event)
{
    startPosition = event.position;
}

void SwipeListener::OnDrag(const PointerEvent& event)
{
    dragTimer += Clock::Delta();
    if (dragTimer <= offsetTime) return;

    SwipeDirection found = DirectionFrom(startPosition, event.position);
    if (found != SwipeDirection::None) {
        // Leaves before the reset below, so start and timer stay, and the next drag is judged at
        // once against the old start.
        if (!executeMultipleTimes && found == direction) return;
        direction = found;
        switch (found) {
        case SwipeDirection::Left: slideListener(1); break;
        case SwipeDirection::Right: slideListener(-1); break;
        case SwipeDirection::Up: Log::Debug("up"); break;
        default: Log::Debug("Down");
        }
    }
    dragTimer = 0;
    startPosition = event.position;
}

void SwipeListener::OnPointerUp(const PointerEvent&)
{
    direction = SwipeDirection::None;
}

// The diagonals through `start` separate the four directions. Ends close to a diagonal or to the start give none.
SwipeDirection SwipeListener::DirectionFrom(Vec2 start, Vec2 end) const
{
    float left = start.x - end.x, up = end.y - start.y;
    float d = slidingDistance;
    // With d = 10, a move from (100, 100) to (40, 110) has left = 60 and up = 10: 20 < 60 and 10 >
    // -70, so Left.
    if (up + d < left && up > -left - d) return SwipeDirection::Left;
    if (up > left + d && up < -left - d) return SwipeDirection::Right;
    if (up > left + d && up - d > -left) return SwipeDirection::Up;
    if (up + d < left && up < -left - d) return SwipeDirection::Down;
    return SwipeDirection::None;
}

} // namespace NerioGame
