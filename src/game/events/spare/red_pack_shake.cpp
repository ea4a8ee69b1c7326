/*
 * Starts an endless shake at each activation and keeps hold of it, so that it can be killed when
 * the object is hidden.
 */
#include "game/events/spare/red_pack_shake.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(RedPackShake);

void RedPackShake::Activated()
{
    constexpr float wait = 1, half = 0.2f; // s
    auto lean = [this](float degrees, float seconds) { return LocalRotateTo(Owner(), {0, 0, degrees}, seconds); };
    Sequence shake(this);
    // The middle turn covers 30 degrees instead of 15, so it gets twice the time.
    shake.Append(lean(-15, half)).Append(lean(15, 2 * half)).Append(lean(0, half));
    shake.Delay(wait).Loops(-1);
    shaking = shake;
}

} // namespace NerioGame
