/*
 * Turns a share of the time into a share of the change. `Evaluate` settles both ends and the eases
 * outside of the families, then splits the code into a family and a direction. `Directed` derives
 * the ways out and in-out from the one curve that `In` has for a family. This arithmetic rests on
 * the order of the enum: three directions to a family, and the families in the order of the cases.
 */
#include "engine/tween/ease.h"

#include <cmath>

#include "engine/core/math.h"

namespace engine {

namespace {

float OutBounce(float t)
{
    constexpr float width = 2.75f, height = 7.5625f;
    t *= width;
    if (t < 1) return height * (t / width) * (t / width);
    // Picks the arc's middle and its lowest value: t = 0.8 becomes 2.2, so 2.25 and 0.9375, which
    // gives 0.94.
    float middle = t < 2 ? 1.5f : t < 2.5f ? 2.25f : 2.625f, floor = t < 2 ? 0.75f : t < 2.5f ? 0.9375f : 0.984375f;
    float away = (t - middle) / width;
    return height * away * away + floor;
}

// The way in of each family, in the order of the codes. The way out is the same line turned round.
float In(int family, float t)
{
    constexpr float overshoot = 1.70158f, period = 0.3f;
    switch (family) {
    case 0: return 1 - std::cos(t * pi / 2);
    case 1: return t * t;
    case 2: return t * t * t;
    case 3: return t * t * t * t;
    case 4: return t * t * t * t * t;
    case 5: return std::exp2(10 * (t - 1));
    case 6: return 1 - std::sqrt(1 - t * t);
    case 7: return -std::exp2(10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * pi / period);
    case 8: return t * t * ((overshoot + 1) * t - overshoot);
    default: return 1 - OutBounce(1 - t);
    }
}

float Directed(int direction, int family, float t)
{
    if (direction == 0) return In(family, t);
    if (direction == 1) return 1 - In(family, 1 - t);
    // Two half-size copies, the second turned round: quad at 0.75 gives 1 - 0.25 / 2 = 0.875.
    return t < 0.5f ? In(family, t * 2) / 2 : 1 - In(family, 2 - t * 2) / 2;
}

// There, back, and there again.
float Swing(float t)
{
    float way = t * 3;
    return way < 1 ? way : way < 2 ? 2 - way : way - 2;
}

} // namespace

float Evaluate(Ease ease, float t)
{
    // Negated so that NaN gives 0 too. The expo curve doesn't start at exactly 0, so the ends are
    // settled here.
    if (!(t > 0)) return 0;
    if (t >= 1) return 1;
    if (ease == Ease::Default) ease = Ease::OutQuad;
    if (ease == Ease::Linear) return t;
    if (ease == Ease::Flash) return Swing(t);
    constexpr int quad = 1;
    if (ease > Ease::Flash) return Swing(Directed(static_cast<int>(ease) - static_cast<int>(Ease::InFlash), quad, t));
    // InOutCubic is 10: 10 - 2 = 8, so direction 2 and family 2.
    int code = static_cast<int>(ease) - static_cast<int>(Ease::InSine);
    return Directed(code % 3, code / 3, t);
}

} // namespace engine
