/*
 * Adds a pause to a sequence, then a tremble of 1.5 degrees to both sides that ends upright.
 */
#include "game/story/phone/phone_shake.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

using namespace engine;

void AppendShake(Sequence& sequence, Object& phone)
{
    constexpr float degrees = 1.5f;
    constexpr int swings = 8; // there and back, four times
    auto turn = [&phone](float angle, float seconds) {
        return LocalRotateTo(phone, {0, 0, angle}, seconds).Ease(Ease::Linear);
    };
    // 0.04 + 8 × 0.08 + 0.04 = 0.72 s. An even number of swings ends where it began, at 1.5
    // degrees, from which the last turn leads back.
    sequence.Wait(0.5f)
        .Append(turn(degrees, 0.04f))
        .Append(turn(-degrees, 0.08f).Loops(swings, LoopKind::Yoyo))
        .Append(turn(0, 0.04f));
}

} // namespace NerioGame
