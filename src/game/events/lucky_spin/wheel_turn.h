#pragma once

#include "game/framework/prelude.h"

namespace NerioGame {

// How the wheel turns until a given slot stands on top: it spins fast, slows down, and rolls out. The speed of the fast
// part is chosen so that the wheel stops at the slot and the other two parts always look the same. Angles are in
// degrees and fall, because the wheel turns clockwise.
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
