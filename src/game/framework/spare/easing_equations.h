#pragma once

#include "engine/tween/ease.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// For motions that are computed by hand: time passed, first value, whole change, duration.
struct EasingEquations
{
    static float Of(Ease ease, float t, float b, float c, float d) { return c * Evaluate(ease, t / d) + b; }
    static float EaseInQuart(float t, float b, float c, float d) { return Of(Ease::InQuart, t, b, c, d); }
};

} // namespace NerioGame
