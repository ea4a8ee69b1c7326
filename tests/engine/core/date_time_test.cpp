/*
 * Pins down how DateTime and TimeSpan calculate, write and read, down to single ticks. Expected
 * values come either from fixed numbers or from DateTime::Of plus a TimeSpan, so a failure in Of
 * shows up in nearly every test. Reading is checked against writing, and texts that don't fit must
 * give an empty result, while an impossible date handed to Of throws.
 */
#include "engine/core/date_time.h"

#include <gtest/gtest.h>

#include "engine/core/error.h"

namespace engine {
namespace {

TEST(DateTime, KnowsTheCalendar)
{
    DateTime leapDay = DateTime::Of(2024, 2, 29, 23, 59, 58);
    EXPECT_EQ(leapDay.ticks, 638'448'479'980'000'000);
    EXPECT_EQ(leapDay.UnixSeconds(), 1'709'251'198);
    // The week counts from Sunday as 0, so this Thursday is 4, while the day of the year counts
    // from 1: 31 + 29 = 60.
    EXPECT_EQ(leapDay.DayOfWeek(), 4);
    EXPECT_EQ(leapDay.DayOfYear(), 60);
    EXPECT_EQ(leapDay + TimeSpan::FromSeconds(2), DateTime::Of(2024, 3, 1));
    EXPECT_EQ(leapDay.Date(), DateTime::Of(2024, 2, 29));
    EXPECT_EQ(DateTime{}.Write("yyyy-MM-dd"), "0001-01-01");
    EXPECT_EQ(DateTime::Of(1969, 12, 31, 23).Hour(), 23); // before the epoch of the machine
    EXPECT_EQ(DateTime::Of(1969, 12, 31, 23).Day(), 31);
    EXPECT_THROW(DateTime::Of(2023, 2, 29), Error);
}

TEST(DateTime, WritesByFormat)
{
    // A tick is 100 nanoseconds, so 1'230'000 ticks are the 0.123 seconds that fff writes below.
    DateTime time = DateTime::Of(2024, 5, 4, 15, 6, 7) + TimeSpan{1'230'000};
    struct
    {
        const char *format, *expected;
    } cases[] = {
        {"ddd, dd MMM yyyy HH:mm:ss 'GMT'", "Sat, 04 May 2024 15:06:07 GMT"},
        {"dd号HH:mm:ss", "04号15:06:07"},
        {"d/M/yy h:m:s tt", "4/5/24 3:6:7 PM"},
        {"dddd MMMM fff", "Saturday May 123"},
        {"\\d'", "d'"},
    };
    for (auto& c : cases) EXPECT_EQ(time.Write(c.format), c.expected);
}

TEST(DateTime, ReadsWhatItWrites)
{
    DateTime time = DateTime::Of(1994, 11, 15, 8, 12, 31);
    constexpr std::string_view web = "ddd, dd MMM yyyy HH:mm:ss 'GMT'";
    EXPECT_EQ(DateTime::Read("Tue, 15 Nov 1994 08:12:31 GMT", web), time);
    EXPECT_EQ(time.UnixSeconds(), 784'887'151);
    // Without a date in the format the first day of year 1 is taken, and 12 AM is hour 0.
    EXPECT_EQ(DateTime::Read("12:30 AM", "hh:mm tt"), DateTime::Of(1, 1, 1, 0, 30));
    for (const char* text : {"", "Tue, 15 Nov 1994 08:12:31", "Tue, 32 Nov 1994 08:12:31 GMT", "Di, 15 Nov 1994"}) {
        EXPECT_FALSE(DateTime::Read(text, web)) << text;
    }
}

TEST(DateTime, IsoKeepsEveryTick)
{
    DateTime time = DateTime::Of(2024, 5, 4, 15, 6, 7) + TimeSpan{1};
    EXPECT_EQ(DateTime::ReadIso(time.WriteIso()), time);
    struct
    {
        const char* text;
        DateTime expected;
    } cases[] = {
        {"2024-05-04", DateTime::Of(2024, 5, 4)},
        {"2024-05-04T15:06", DateTime::Of(2024, 5, 4, 15, 6)},
        {"2024-05-04T15:06:07.5Z", DateTime::Of(2024, 5, 4, 15, 6, 7) + TimeSpan{5'000'000}},
        {"2024-05-04T00:06:07+05:30", DateTime::Of(2024, 5, 3, 18, 36, 7)},
        {"2024-05-04T15:06:07.123456789-0100", DateTime::Of(2024, 5, 4, 16, 6, 7) + TimeSpan{1'234'567}},
    };
    for (auto& c : cases) EXPECT_EQ(DateTime::ReadIso(c.text), c.expected) << c.text;
    for (const char* text : {"", "2024-13-04", "2024-05-04T", "2024-05-04T25:00", "2024-05-04x", "24-05-04"}) {
        EXPECT_FALSE(DateTime::ReadIso(text)) << text;
    }
}

TEST(TimeSpan, HoursStartAgainEveryDay)
{
    EXPECT_EQ(TimeSpan::FromSeconds(86400).Write("hh:mm:ss"), "00:00:00");
    // 90061.5 seconds are 86400 + 3600 + 60 + 1.5. The sign isn't written, as the next case shows,
    // and a span too large for the ticks stops at the highest value.
    EXPECT_EQ(TimeSpan::FromSeconds(90061.5).Write("d 'd' h:mm:ss.f"), "1 d 1:01:01.5");
    EXPECT_EQ(TimeSpan::FromSeconds(-61).Write("mm:ss"), "01:01");
    EXPECT_EQ(TimeSpan::FromDays(1e300).ticks, INT64_MAX);
}

} // namespace
} // namespace engine
