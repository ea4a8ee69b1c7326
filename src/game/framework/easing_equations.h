#pragma once

#include "engine/tween/ease.h"

namespace NerioGame {

// For motions that are computed by hand: time passed, first value, whole change, duration.
struct EasingEquations
{
    static float Of(engine::Ease ease, float t, float b, float c, float d) { return c * Evaluate(ease, t / d) + b; }
    static float EaseInQuart(float t, float b, float c, float d) { return Of(engine::Ease::InQuart, t, b, c, d); }
};

} // namespace NerioGame
