#pragma once

#include "game/framework/prelude.h"

namespace NerioGame {

// How the wheel turns until a slot stands on top: three seconds fast, two ever slower, and then out. The fast turns
// make up for the way, so that the last ones always take as long. Angles in degrees; it turns clockwise, so they fall.
class WheelTurn
{
public:
    static constexpr float slotAngle = 45;
    static constexpr float quick = 3, slowing = 2, rollingOut = 3.2f; // s
    static constexpr float duration = quick + slowing + rollingOut;

    WheelTurn() = default;
    WheelTurn(float from, int slot);
    float AngleAt(float seconds) const;

private:
    static constexpr float leastSpeed = 500, slowSpeed = 50; // degrees a second

    float from = 0, speed = leastSpeed;
};

} // namespace NerioGame
