/*
 * Passes the game's speed and frame rate straight through to the engine's Clock, so a Base object
 * keeps no copy.
 */
#include "app/base.h"

#include "engine/core/clock.h"

namespace app {

using engine::Clock;

float Base::GameSpeed() const
{
    return Clock::Scale();
}

void Base::SetGameSpeed(float speed)
{
    Clock::SetScale(speed);
}

int Base::FrameRate() const
{
    return Clock::FrameRate();
}

void Base::SetFrameRate(int framesPerSecond)
{
    Clock::SetFrameRate(framesPerSecond);
}

REGISTER_TYPE(Base);

} // namespace app
