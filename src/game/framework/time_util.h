#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/clock.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// How a number of seconds is laid out; the placeholder gets as many arguments as there are parts.
enum class CountdownFormat
{
    DD_HH_MM_SS,
    HH_MM_SS,
    MM_SS,
    DD_HH, // rounded up from 31 minutes on
    MM,
    HH // rounded like DD_HH
};

// Unix time, local calendar time and countdown texts. It never asks the server.
struct TimeUtil
{
    static int64_t GetUnixNow(bool bflag); // seconds, or milliseconds when false
    static int64_t GetLocalUnixNow();
    // Both use the time zone's offset at that moment, not today's. They undo each other, except in the hour that the
    // end of daylight saving repeats: there the first of the two is meant.
    static int64_t LocalDateTimeToUnix(DateTime local);
    static DateTime UnixToLocalDateTime(int64_t seconds);
    static int SecondsSinceLocalMidnight(int32_t seconds);

    // Whether what happened once on the day of `last` may happen again: both are local times. A day that comes back,
    // because the clock was set or the player has flown west, isn't new.
    static bool IsNewDay(DateTime last, DateTime now = WallClock::Local());
    static bool IsDifferentDay(int32_t lastTime, int32_t currTime); // the same for Unix seconds
    static bool IsSameDay(DateTime date1, DateTime date2) { return date1.Date() == date2.Date(); }
    static bool IsToday(DateTime date);
    static DateTime GetToday();
    static int DaysBetweenCeil(DateTime startTime, DateTime endTime);
    static int CalendarDaysBetween(int64_t startTS, int64_t endTS);
    // True once on each new day; kept in the settings.
    static bool CheckNewDayAndMark(std::string_view settingsKey);

    static std::string FormatCountdown(int totalSeconds, CountdownFormat formatType, std::string_view placeholder,
                                       bool fillzero);
};

} // namespace NerioGame
