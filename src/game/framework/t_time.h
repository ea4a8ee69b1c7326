#pragma once

#include "engine/core/clock.h"
#include "engine/core/per_run.h"

namespace NerioGame {

// The game's clocks in one place, and a flag by which features agree on a pause.
struct TTime
{
    static bool PasueTime() { return *s_paused; }
    static void SetPasueTime(bool paused) { *s_paused = paused; }

    static float timeScale() { return engine::Clock::Scale(); }
    static void SetTimeScale(float scale) { engine::Clock::SetScale(scale); }
    static void ResumeTimeScale() { SetTimeScale(1); }
    static double unscaledTime() { return engine::Clock::RealNow(); }
    static double realtimeSinceStartup() { return engine::Clock::RealNow(); }

private:
    static inline engine::PerRun<bool> s_paused;
};

} // namespace NerioGame
