#pragma once

#include "engine/core/clock.h"
#include "engine/core/per_run.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The game's clocks in one place, and a flag by which features agree on a pause.
struct TTime
{
    static bool PasueTime() { return *isPaused; }
    static void SetPasueTime(bool paused) { *isPaused = paused; }

    static float timeScale() { return Clock::Scale(); }
    static void SetTimeScale(float scale) { Clock::SetScale(scale); }
    static void ResumeTimeScale() { SetTimeScale(1); }
    static double unscaledTime() { return Clock::RealNow(); }
    static double realtimeSinceStartup() { return Clock::RealNow(); }

private:
    static inline PerRun<bool> isPaused;
};

} // namespace NerioGame
