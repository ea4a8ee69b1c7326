/*
 * Starts an endless shake about the z axis at each activation.
 */
#include "game/ui/elements/spare/ui_shake.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(UIShake);

void UIShake::Activated()
{
    KillTweens(Owner());
    // Otherwise the tilt of a stopped shake would remain.
    Owner().SetLocalAngles(Vec3(0));
    ShakeRotation(Owner(), 1, {.strength = {0, 0, 10}, .vibrato = 5, .randomness = 180, .fadeOut = false})
        .Loops(-1, LoopKind::Incremental);
}

} // namespace NerioGame
