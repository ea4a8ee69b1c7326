#include "game/events/lucky_spin/wheel_turn.h"

#include <algorithm>
#include <cmath>

namespace NerioGame {

// The way covered after `seconds`, if the speed changes evenly from `speed` to `lastSpeed` within `whole` seconds.
static float Covered(float speed, float lastSpeed, float whole, float seconds)
{
    float time = std::clamp(seconds, 0.0f, whole);
    return speed * time + (lastSpeed - speed) * time * time / (2 * whole);
}

WheelTurn::WheelTurn(float from, int slot) : from(from)
{
    constexpr float whole = 360;
    float beyond = std::fmod(AngleAt(duration) - slotAngle * static_cast<float>(slot), whole);
    if (beyond < 0) beyond += whole;
    speed += beyond / (quick + slowing / 2);
}

float WheelTurn::AngleAt(float seconds) const
{
    return from - Covered(speed, speed, quick, seconds) - Covered(speed, slowSpeed, slowing, seconds - quick) -
           Covered(slowSpeed, 0, rollingOut, seconds - quick - slowing);
}

} // namespace NerioGame
