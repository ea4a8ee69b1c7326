/*
 * Swings an arrow with an endless tween and derives the factor from its x position alone, so what
 * is shown and what is read after stopping agree.
 */
#include "game/match3/dialogs/success/success_wheel.h"

#include <cmath>

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(SuccessWheel);

static constexpr float reach = 120;

void SuccessWheel::StartPointShake(Action<int> onFactor)
{
    this->onFactor = std::move(onFactor);
    // Zero is no factor of the wheel, so the call of Moved() below reports the first one at once:
    // 5 at x = -120.
    shownFactor = 0;
    KillTweens(*ArrowImage);
    ArrowImage->SetLocalPosition({-reach, ArrowImage->LocalPosition().y, 0});
    constexpr float untilSeen = 0.3f;
    shake = LocalMoveXTo(*ArrowImage, reach, 1).Delay(untilSeen).Ease(Ease::Linear).Loops(-1, LoopKind::Yoyo);
    shake.OnUpdate(Bind(this, &SuccessWheel::Moved));
    Moved();
}

void SuccessWheel::Moved()
{
    // exchange stores the new factor while comparing, so onFactor hears of a change once and not
    // on each update.
    if (int factor = Factor(); factor != std::exchange(shownFactor, factor)) onFactor(factor);
}

int SuccessWheel::Factor() const
{
    return DoubledMultipe(ArrowImage->LocalPosition().x);
}

int SuccessWheel::DoubledMultipe(float x)
{
    float distance = std::abs(x);
    if (distance <= 28) return 10;
    return distance <= 80 ? 8 : 5;
}

} // namespace NerioGame
