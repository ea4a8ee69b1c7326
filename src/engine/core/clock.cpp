/*
 * Keeps the frame's time and the time of day. `Advance` moves the frame's time on: it caps and
 * scales the real time that passed, adds it up and counts the fixed steps now due, while the
 * getters just read the result. A new scale or step length therefore counts from the next
 * `Advance`. The time of day is asked from the current source instead.
 */
#include "engine/core/clock.h"

#include <algorithm>
#include <chrono>
#include <ctime>

#include "engine/core/per_run.h"

namespace engine {

namespace {

struct Times
{
    double now = 0, delta = 0, realNow = 0, realDelta = 0;
    int64_t frame = 0;
    float scale = 1, fixedStep = 0.02f;
    int frameRate = 45;
    double fixedNow = 0; // the last fixed step that elapsed
    int fixedSteps = 0;
};

PerRun<Times> times;

struct MachineClock final : WallClock::Source
{
    int64_t UtcTicks() override
    {
        using Ticks = std::chrono::duration<int64_t, std::ratio<1, TimeSpan::ticksPerSecond>>;
        auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
        return DateTime::unixEpochTicks + std::chrono::duration_cast<Ticks>(sinceEpoch).count();
    }

    int64_t LocalOffset(int64_t utcTicks) override
    {
        time_t seconds = DateTime{utcTicks}.UnixSeconds();
        tm local{};
        localtime_r(&seconds, &local);
        return local.tm_gmtoff;
    }
};

MachineClock machineClock;
WallClock::Source* source = &machineClock;

} // namespace

void Clock::Advance(double realSeconds)
{
    Times& t = *times;
    realSeconds = std::max(realSeconds, 0.0);
    ++t.frame;
    t.realDelta = realSeconds;
    t.realNow += realSeconds;
    // Only game time is capped and scaled: a frame of 2 s at scale 0.5 adds 2 to realNow but about
    // 0.167 to now.
    t.delta = std::min(realSeconds, longestFrame) * t.scale;
    t.now += t.delta;
    // What is left over waits for later frames. With steps of 0.02 s, a first frame of 0.05 s
    // gives 2 steps, and a second one gives 3.
    for (t.fixedSteps = 0; t.fixedNow + t.fixedStep <= t.now + dueEarly; ++t.fixedSteps) t.fixedNow += t.fixedStep;
}

double Clock::Now()
{
    return times->now;
}

double Clock::Delta()
{
    return times->delta;
}

double Clock::RealNow()
{
    return times->realNow;
}

double Clock::RealDelta()
{
    return times->realDelta;
}

int64_t Clock::Frame()
{
    return times->frame;
}

int Clock::FixedSteps()
{
    return times->fixedSteps;
}

float Clock::Scale()
{
    return times->scale;
}

void Clock::SetScale(float scale)
{
    times->scale = std::max(scale, 0.0f);
}

float Clock::FixedStep()
{
    return times->fixedStep;
}

void Clock::SetFixedStep(float seconds)
{
    // A step of 0 would keep the loop in `Advance` from ending.
    times->fixedStep = std::max(seconds, 0.0001f);
}

int Clock::FrameRate()
{
    return times->frameRate;
}

void Clock::SetFrameRate(int framesPerSecond)
{
    times->frameRate = std::max(framesPerSecond, 1);
}

DateTime WallClock::Utc()
{
    return {source->UtcTicks()};
}

DateTime WallClock::Local()
{
    DateTime utc = Utc();
    return {utc.ticks + LocalOffset(utc) * TimeSpan::ticksPerSecond};
}

int64_t WallClock::UnixSeconds()
{
    return Utc().UnixSeconds();
}

int64_t WallClock::UnixMilliseconds()
{
    return Utc().UnixMilliseconds();
}

int64_t WallClock::LocalOffset(DateTime utc)
{
    return source->LocalOffset(utc.ticks);
}

void WallClock::SetSource(Source* standIn)
{
    // The source isn't owned, so it has to live until another is set.
    source = standIn ? standIn : &machineClock;
}

} // namespace engine
