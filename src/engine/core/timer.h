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
    // It starts anew when it ends. Time beyond the end is reported to `onTick`, and counts for the next round.
    bool loops = false;
    bool realTime = false;
};

inline constexpr float never = 3.402823466e+38f;

// It also runs while its owner is inactive, and ends once the owner is gone.
TimerHandle StartTimer(Tracked* owner, float seconds, Action<> onEnd, TimerOptions options = {});
void CancelTimers(const Tracked& owner);

} // namespace engine
