/*
 * Vibrates at once for the single calls, and in pulses driven by Update for the timed ones. Play
 * just sets the length; from the next Update on, a pulse starts whenever pulseTimer has run out,
 * until remaining drops below zero or StopVibrate is called.
 */
#include "game/services/platform/spare/vibrate_manager.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/core/clock.h"
#include "engine/core/log.h"
#include "engine/io/preferences.h"
#include "game/framework/constant.h"
#include "game/services/platform/native_bridge.h"

namespace NerioGame {

static constexpr int weak = 10, strong = 50;
static constexpr float period = 0.52f; // s, from pulse to pulse

static bool IsMuted()
{
    return Preferences::GetBool(Constant::Setting::VibrationMuted);
}

void VibrateManager::ViberateWeaklyOnce()
{
    constexpr int64_t minWeakIntervalMs = 300;
    int64_t now = WallClock::UnixMilliseconds();
    // A muted or early call leaves lastWeakMs alone, so calls that come every 100 ms still vibrate
    // about every 300 ms.
    if (IsMuted() || now - lastWeakMs < minWeakIntervalMs) return;
    lastWeakMs = now;
    Log::Debug("弱震");
    NativeBridge::Instance().Vibrate(100, weak);
}

void VibrateManager::ViberateStronglyOnce()
{
    if (!IsMuted()) NativeBridge::Instance().Vibrate(100, strong);
}

void VibrateManager::PlayOnce()
{
    // Just over one period: the first step leaves about 0.01 and vibrates, the second falls below
    // zero and stops.
    Play(0.53f);
}

void VibrateManager::PlayOnceIfNotPlaying()
{
    if (!playing) PlayOnce();
}

void VibrateManager::PlayVibrate(float seconds)
{
    constexpr float half = 0.25f; // a rest of at least this much counts as a whole pulse
    // The lower bound gives even 0.1 s one pulse: it becomes 0.52, the first step leaves 0, and
    // only a negative rest stops.
    Play(std::max(std::fmod(seconds, period) < half ? seconds - half : seconds, period));
}

void VibrateManager::PlayVibrateLoop()
{
    // So large that subtracting 0.52 doesn't change a float, so the countdown doesn't end by
    // itself.
    Play(std::numeric_limits<float>::max());
}

void VibrateManager::Play(float seconds)
{
    pulseTimer = 0;
    remaining = seconds;
    playing = true;
}

void VibrateManager::Update()
{
    if (!playing) return;
    if (pulseTimer > 0) {
        pulseTimer -= static_cast<float>(Clock::Delta());
        return;
    }
    pulseTimer = period;
    remaining -= period;
    if (remaining < 0)
        StopVibrate();
    else
        NativeBridge::Instance().Vibrate(500, weak);
}

} // namespace NerioGame
