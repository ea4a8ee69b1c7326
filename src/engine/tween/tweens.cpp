/*
 * Makes tweens for common values by pairing a getter with a setter and handing both to
 * `StartTween`. The target given there owns the tween: `TweenState` checks that it still lasts
 * before it plays, which is what allows the lambdas to hold a plain reference to the object.
 * Versions for one axis go through `AxisTo`, and the delayed call is a small sequence.
 */
#include "engine/tween/tweens.h"

#include "engine/core/rectangle.h"
#include "engine/tween/tween_player.h"

namespace engine {

namespace {

// One axis alone: several tweens may drive the others.
template<class Get, class Set> Tween AxisTo(Object& object, int axis, float to, float seconds, Get get, Set set)
{
    return StartTween(
        &object, to, seconds, [=] { return get()[axis]; },
        [=](float value) {
            // Reads the whole value again at each write, so that an x and a y tween on the same
            // object keep each other's changes. A value remembered from the start would undo them.
            auto place = get();
            place[axis] = value;
            set(place);
        });
}

Tween LocalAxisTo(Object& object, int axis, float to, float seconds)
{
    return AxisTo(
        object, axis, to, seconds, [&object] { return object.LocalPosition(); },
        [&object](Vec3 place) { object.SetLocalPosition(place); });
}

Tween ScaleAxisTo(Object& object, int axis, float to, float seconds)
{
    return AxisTo(
        object, axis, to, seconds, [&object] { return object.LocalScale(); },
        [&object](Vec3 scale) { object.SetLocalScale(scale); });
}

Tween AnchorAxisTo(Object& object, int axis, float to, float seconds)
{
    // Asks for the rectangle at each use instead of keeping a pointer. The object must have one
    // whenever the tween is played.
    return AxisTo(
        object, axis, to, seconds, [&object] { return object.Rect()->Position(); },
        [&object](Vec2 place) { object.Rect()->SetPosition(place); });
}

} // namespace

// The target may be null; then nothing ends the tween early but a kill or `Complete`, and whatever
// `get` and `set` refer to has to last that long.
Tween TweenFloat(Tracked* target, Func<float> get, Action<float> set, float to, float seconds)
{
    return StartTween(target, to, seconds, std::move(get), std::move(set));
}

Tween TweenInt(Tracked* target, Func<int> get, Action<int> set, int to, float seconds)
{
    return StartTween(target, to, seconds, std::move(get), std::move(set));
}

Tween DelayedCall(Tracked* target, float seconds, Action<> action)
{
    // The call is placed after the wait, at the end of the line. A new sequence isn't played in
    // the frame that made it, so even 0 seconds never calls at once. Killing the returned handle
    // before then drops the call.
    return Sequence(target).Wait(seconds).Call(std::move(action));
}

Tween MoveTo(Object& object, Vec3 world, float seconds)
{
    // Writes all axes together, so it doesn't mix with a `MoveYTo` on the same object: the one
    // played later in the frame wins.
    return StartTween(
        &object, world, seconds, [&object] { return object.Position(); },
        [&object](Vec3 place) { object.SetPosition(place); });
}

Tween MoveYTo(Object& object, float y, float seconds)
{
    // Axis 1 is y; the other two stay as they are found at each write.
    return AxisTo(
        object, 1, y, seconds, [&object] { return object.Position(); },
        [&object](Vec3 place) { object.SetPosition(place); });
}

Tween LocalMoveTo(Object& object, Vec3 position, float seconds)
{
    return StartTween(
        &object, position, seconds, [&object] { return object.LocalPosition(); },
        [&object](Vec3 place) { object.SetLocalPosition(place); });
}

Tween LocalMoveXTo(Object& object, float x, float seconds)
{
    return LocalAxisTo(object, 0, x, seconds);
}

Tween LocalMoveYTo(Object& object, float y, float seconds)
{
    return LocalAxisTo(object, 1, y, seconds);
}

Tween ScaleTo(Object& object, Vec3 scale, float seconds)
{
    return StartTween(
        &object, scale, seconds, [&object] { return object.LocalScale(); },
        [&object](Vec3 value) { object.SetLocalScale(value); });
}

Tween ScaleTo(Object& object, float scale, float seconds)
{
    // Uses the version above, so all axes are written and a `ScaleXTo` at the same time would
    // compete with it.
    return ScaleTo(object, Vec3(scale), seconds);
}

Tween ScaleXTo(Object& object, float x, float seconds)
{
    return ScaleAxisTo(object, 0, x, seconds);
}

Tween ScaleYTo(Object& object, float y, float seconds)
{
    return ScaleAxisTo(object, 1, y, seconds);
}

Tween AnchorPositionTo(Object& object, Vec2 position, float seconds)
{
    return StartTween(
        &object, position, seconds, [&object] { return object.Rect()->Position(); },
        [&object](Vec2 place) { object.Rect()->SetPosition(place); });
}

Tween AnchorXTo(Object& object, float x, float seconds)
{
    return AnchorAxisTo(object, 0, x, seconds);
}

Tween AnchorYTo(Object& object, float y, float seconds)
{
    return AnchorAxisTo(object, 1, y, seconds);
}

Tween HeightTo(Object& object, float height, float seconds)
{
    // Sets the height by itself, so no other part of the rectangle has to be read and written back
    // as in `AxisTo`.
    return StartTween(
        &object, height, seconds, [&object] { return object.Rect()->Height(); },
        [&object](float value) { object.Rect()->SetHeight(value); });
}

} // namespace engine
