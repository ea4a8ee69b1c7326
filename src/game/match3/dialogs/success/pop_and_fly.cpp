/*
 * Builds one tween sequence that pops an object up at its resting place, flies it to a target and
 * resets it for the next use.
 */
#include "game/match3/dialogs/success/pop_and_fly.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

Sequence PopAndFly(Object& thing, Vec3 target)
{
    constexpr float rise = 50, flightTime = 0.45f;
    Vec3 rest = thing.LocalPosition();
    KillTweens(thing);
    thing.SetLocalScale(0.0f);
    thing.SetActive(true);
    Sequence way(&thing);
    way.Append(ScaleTo(thing, 1, 0.05f)).Append(ScaleTo(thing, 1.2f, 0.05f));
    way.Append(ScaleTo(thing, 0.85f, 0.05f)).Append(ScaleTo(thing, 1, 0.06f));
    way.Wait(0.25f);
    // Join runs the rise together with the growth. The steps add up to about one second: 0.21 of
    // popping, 0.25 of waiting, 0.1 of rising and 0.45 of flight.
    way.Append(ScaleTo(thing, 1.3f, 0.1f)).Join(LocalMoveYTo(thing, rest.y + rise, 0.1f));
    way.Append(MoveTo(thing, target, flightTime)).Join(ScaleTo(thing, 0.8f, flightTime));
    way.Call(Bind(&thing, [&thing, rest] {
        thing.SetActive(false);
        thing.SetLocalPosition(rest);
    }));
    return way;
}

} // namespace NerioGame
