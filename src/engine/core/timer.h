#pragma once

#include <cstdint>

#include "engine/core/action.h"

namespace engine {

struct TimerHandle
{
    uint64_t id = 0;

    bool IsRunning() const;
    void Cancel() const;    // a second call does nothing
    double Elapsed() const; // s; of the present round
    double Left() const;
};

struct TimerOptions
{
    Action<float> onTick = {}; // every frame, with the seconds since the start or the last round
    bool loops = false;        // the completing frame reports what really passed, then the rest is carried over
    bool realTime = false;
};

inline constexpr float never = 3.402823466e+38f;

// Runs while its owner is inactive and ends with it.
TimerHandle StartTimer(Tracked* owner, float seconds, Action<> onEnd, TimerOptions options = {});
void CancelTimers(const Tracked& owner);

} // namespace engine
