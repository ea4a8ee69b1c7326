/*
 * Turns clock readings into Unix numbers, local calendar days and countdown texts. Local times are
 * DateTime values with the zone's offset already added, so questions about days come down to
 * comparing their dates. Unix seconds therefore pass through UnixToLocalDateTime before a day is
 * taken from them. Nothing is kept between calls but the mark that CheckNewDayAndMark stores.
 */
#include "game/framework/time_util.h"

#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "game/framework/stored_record.h"

namespace NerioGame {

namespace {

constexpr int secondsPerDay = 86400;
constexpr int roundedUpFrom = 1860; // s past the whole hour

int64_t OffsetAt(int64_t utcSeconds)
{
    return WallClock::LocalOffset(DateTime::FromUnixSeconds(utcSeconds));
}

int64_t RoundToEven(int64_t ticks, int64_t unit)
{
    // In the default rounding mode llrint takes a half to the even neighbour: 25 ticks in units of
    // 10 give 2, and 35 give 4.
    return std::llrint(static_cast<double>(ticks) / static_cast<double>(unit));
}

std::string Part(int number, bool filled)
{
    return Format(filled ? "{0:00}" : "{0}", number);
}

} // namespace

int64_t TimeUtil::GetUnixNow(bool bflag)
{
    int64_t ticks = WallClock::Utc().ticks - DateTime::unixEpochTicks;
    return RoundToEven(ticks, bflag ? TimeSpan::ticksPerSecond : TimeSpan::ticksPerSecond / 1000);
}

int64_t TimeUtil::GetLocalUnixNow()
{
    return WallClock::UnixSeconds();
}

int64_t TimeUtil::LocalDateTimeToUnix(DateTime local)
{
    // Daylight saving may begin or end on that day. A time that the clocks skip counts as the moment of the change; of
    // an hour that comes twice the first one is meant.
    int64_t seconds = local.UnixSeconds();
    // The local seconds are used here as if they were UTC. A day to each side is more than a
    // zone's offset, so the two samples enclose the true moment. With 7200 before and 3600 after a
    // change at 01:00 UTC, a local 02:30 tries 00:30 UTC first; 7200 still holds there, so the
    // first of the two hours is taken.
    int64_t before = OffsetAt(seconds - secondsPerDay), after = OffsetAt(seconds + secondsPerDay);
    bool isAfter = OffsetAt(seconds - before) != before && OffsetAt(seconds - after) == after;
    return seconds - (isAfter ? after : before);
}

DateTime TimeUtil::UnixToLocalDateTime(int64_t seconds)
{
    return DateTime::FromUnixSeconds(seconds + OffsetAt(seconds));
}

int TimeUtil::SecondsSinceLocalMidnight(int32_t seconds)
{
    DateTime time = UnixToLocalDateTime(seconds);
    return time.Hour() * 3600 + time.Minute() * 60 + time.Second();
}

bool TimeUtil::IsNewDay(DateTime last, DateTime now)
{
    constexpr int mostThatComeBack = 2; // as across the date line; further ahead, the clock was wrong
    int days = (now.Date() - last.Date()).Days();
    // Seen from the 10th, the 11th is new, the 9th and the 8th aren't, and the 7th is.
    return days > 0 || days < -mostThatComeBack;
}

bool TimeUtil::IsDifferentDay(int32_t lastTime, int32_t currTime)
{
    return IsNewDay(UnixToLocalDateTime(lastTime), UnixToLocalDateTime(currTime));
}

bool TimeUtil::IsToday(DateTime date)
{
    return IsSameDay(date, WallClock::Local());
}

DateTime TimeUtil::GetToday()
{
    return WallClock::Local().Date();
}

int TimeUtil::DaysBetweenCeil(DateTime startTime, DateTime endTime)
{
    return static_cast<int>(std::ceil((endTime - startTime).TotalDays()));
}

int TimeUtil::CalendarDaysBetween(int64_t startTS, int64_t endTS)
{
    // Counts midnights, not hours: from 23:59 to 00:01 is 1. An earlier end gives a negative
    // number.
    return (UnixToLocalDateTime(endTS).Date() - UnixToLocalDateTime(startTS).Date()).Days();
}

bool TimeUtil::CheckNewDayAndMark(std::string_view settingsKey)
{
    DateTime last;
    ReadStored(settingsKey, last);
    DateTime now = WallClock::Local();
    // A refusal leaves the mark as it is. After the clock was set back by a day, the later date
    // still stands, so it doesn't count again when it returns.
    if (!IsNewDay(last, now)) return false;
    WriteStored(settingsKey, now);
    return true;
}

std::string TimeUtil::FormatCountdown(int totalSeconds, CountdownFormat formatType, std::string_view placeholder,
                                      bool fillzero)
{
    // As an example, 95460 s are 1 day, 26 hours in all, 2 of them past the day, and a rest of
    // 1860 s. DD_HH then gets 1 and 3, HH gets 27, and HH_MM_SS gets 26, 31 and 0.
    int days = totalSeconds / secondsPerDay, totalHours = totalSeconds / 3600, hours = totalHours - 24 * days;
    int rest = totalSeconds - 3600 * totalHours, minutes = rest / 60, seconds = rest - 60 * minutes;
    int totalMinutes = 60 * totalHours + minutes, roundedUp = rest >= roundedUpFrom ? 1 : 0;
    auto part = [fillzero](int number) { return Part(number, fillzero && number <= 9); };

    switch (formatType) {
    case CountdownFormat::DD_HH_MM_SS:
        return Format(placeholder, part(days), part(hours), part(minutes), part(seconds));
    case CountdownFormat::HH_MM_SS: return Format(placeholder, part(totalHours), part(minutes), part(seconds));
    case CountdownFormat::MM_SS: return Format(placeholder, part(totalMinutes), part(seconds));
    case CountdownFormat::DD_HH: return Format(placeholder, part(days), part(hours + roundedUp));
    case CountdownFormat::MM: return Format(placeholder, part(totalMinutes));
    // Doesn't go through part(), so fillzero has no effect here.
    case CountdownFormat::HH: return Format(placeholder, totalHours + roundedUp);
    }
    return "format error";
}

} // namespace NerioGame
