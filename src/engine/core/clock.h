#pragma once

#include <cstdint>

#include "engine/core/date_time.h"

namespace engine {

// Time as the frame sees it: every value stands still until the next frame begins.
class Clock
{
public:
    static double Now();     // scaled game time since the start, s
    static double Delta();   // scaled, s; 0 while the scale is 0
    static double RealNow(); // unscaled since the start, s
    static double RealDelta();
    static int64_t Frame();

    static float Scale();
    static void SetScale(float scale);
    static float FixedStep(); // s
    static void SetFixedStep(float seconds);
    static int FrameRate(); // frames a second the game aims at
    static void SetFrameRate(int framesPerSecond);
    static constexpr double longestFrame = 1.0 / 3; // s; a frame that took longer counts as this long

private:
    friend class Frame;
    friend class Routines;
    static void Advance(double realSeconds);
    static int FixedSteps(); // how many of them this frame has to run
};

// Everything timed is due this much early, because many frame times added up may fall just short of a round number.
inline constexpr double dueEarly = 1e-6; // s

// The time of day, read anew at each call.
class WallClock
{
public:
    static DateTime Utc();
    static DateTime Local();
    static int64_t UnixSeconds();
    static int64_t UnixMilliseconds();
    static int64_t LocalOffset(DateTime utc); // by how many seconds local time is ahead of UTC then

    // Replaces the machine's clock and time zone, so that tests can set them.
    struct Source
    {
        virtual ~Source() = default;
        virtual int64_t UtcTicks() = 0; // 100 ns since the year 1
        virtual int64_t LocalOffset(int64_t utcTicks) = 0;
    };
    static void SetSource(Source* source); // null = the machine's own
};

} // namespace engine
