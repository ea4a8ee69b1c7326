/*
 * Builds, without waiting for it, a sequence of six turns between 15 and -15 degrees and a last
 * one back to zero, seven times `seconds` in all.
 */
#include "game/events/season/ladder/wiggle.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

Sequence Wiggle(Object& lock, float seconds)
{
    constexpr float angle = 15;
    // A lock that is still shaking would otherwise be turned by two sequences at once.
    KillTweens(lock);
    Sequence wiggle(&lock);
    for (int i = 0; i < 3; ++i) {
        wiggle.Append(LocalRotateTo(lock, {0, 0, angle}, seconds));
        wiggle.Append(LocalRotateTo(lock, {0, 0, -angle}, seconds));
    }
    wiggle.Append(LocalRotateTo(lock, Vec3(0), seconds));
    return wiggle;
}

} // namespace NerioGame
