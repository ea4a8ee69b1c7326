/*
 * Counts seconds down in memory and stores what is left together with the clock's reading, so that
 * `Resume` can take off the time that passed without frames. `Tick` stores again when the expected
 * end has shifted, `SetRemaining` and `Resume` at once.
 */
#include "game/events/common/countdown_timer.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/core/clock.h"
#include "engine/core/date_time.h"
#include "engine/io/preferences.h"

namespace NerioGame {

static int64_t Ticks()
{
    return WallClock::Utc().ticks;
}

CountdownTimer::CountdownTimer(std::string_view cdKey, std::string_view pauseTimeKey, float updateInterval,
                               Action<> countDownEndCallback)
    : leftSeconds(Preferences::GetFloat(cdKey)),
      cdKey(cdKey),
      pauseTimeKey(pauseTimeKey),
      updateInterval(updateInterval),
      countDownEndCallback(std::move(countDownEndCallback))
{
}

void CountdownTimer::Tick()
{
    // An ended timer stops here, so the callback comes once for each countdown.
    if (leftSeconds <= 0) return;
    leftSeconds = std::max(0.0, leftSeconds - Clock::Delta());
    if (leftSeconds == 0) countDownEndCallback();
    saveTimer += Clock::Delta();
    if (saveTimer < updateInterval) return;
    saveTimer = 0;
    // While frames keep pace with the clock, the end stays put: 100 s left at 1000 and 90 s left
    // at 1010 both give 1100. The older pair in the preferences is then still right.
    if (std::abs(End() - storedEnd) >= updateInterval) Write();
}

double CountdownTimer::End() const
{
    return TimeSpan{Ticks()}.TotalSeconds() + leftSeconds;
}

void CountdownTimer::OnPause(bool pause)
{
    if (pause)
        Write();
    else
        Resume();
}

void CountdownTimer::Resume()
{
    int64_t stamp = Preferences::GetLong(pauseTimeKey);
    double passed = std::abs(TimeSpan{Ticks() - stamp}.TotalSeconds()); // setting the clock back doesn't help
    if (stamp > 0 && leftSeconds > 0) leftSeconds = std::max(0.0, leftSeconds - passed);
    Write();
}

void CountdownTimer::SetRemaining(double value)
{
    leftSeconds = value;
    Write();
}

// The rest and its moment are written together, because the game may be killed at any time.
void CountdownTimer::Write()
{
    Preferences::SetFloat(cdKey, static_cast<float>(leftSeconds));
    Preferences::SetText(pauseTimeKey, std::to_string(Ticks()));
    storedEnd = End();
}

} // namespace NerioGame
