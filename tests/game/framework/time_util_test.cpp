/*
 * Pins down the rounding, the day limits and the clock changes of the game's time functions.
 * Tables of cases feed the calculations, and the message of a failed check names the case. Tests
 * that depend on the present or on a time zone work through wallClock: they set its offset, its
 * list of changes or its UTC time before they ask TimeUtil. The mark of the last day lives in
 * Preferences, so the last test also puts a broken one there.
 */
#include "game/framework/time_util.h"

#include "engine/io/preferences.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;
using enum CountdownFormat;

struct TimeUtilTest : EngineTest
{
};

// Where hours are the last part, they are rounded to the nearest one, and half an hour goes down:
// 5400 s are 1.5 h and give 1, 5460 s give 2. The rounded hour isn't carried into the days, so
// 86399 s read "0d 24h".
TEST_F(TimeUtilTest, CountdownsShowTheirParts)
{
    struct Case
    {
        int seconds;
        CountdownFormat format;
        const char* placeholder;
        bool filled;
        const char* text;
    };
    // The list names its type because a range-for can't deduce one from nested braces.
    for (const Case& c : std::initializer_list<Case>{
             {3725, HH_MM_SS, "{0}:{1}:{2}", true, "01:02:05"},
             {3725, HH_MM_SS, "{0}:{1}:{2}", false, "1:2:5"},
             {36000, HH_MM_SS, "{0}:{1}:{2}", true, "10:00:00"},
             {90061, DD_HH_MM_SS, "{0}:{1}:{2}:{3}", true, "01:01:01:01"},
             {950400, DD_HH_MM_SS, "{0}d", true, "11d"},
             {5400, DD_HH, "{0}d {1}h", false, "0d 1h"},
             {5460, DD_HH, "{0}d {1}h", false, "0d 2h"},
             {86399, DD_HH, "{0}d {1}h", false, "0d 24h"},
             {84660, HH, "{0:D3}", true, "024"},
             {540, MM, "{0}", true, "09"},
             {5, static_cast<CountdownFormat>(9), "{0}", true, "format error"},
         }) {
        EXPECT_EQ(TimeUtil::FormatCountdown(c.seconds, c.format, c.placeholder, c.filled), c.text) << c.seconds;
    }
}

TEST_F(TimeUtilTest, LocalTimeAndUnixTimeUndoEachOther)
{
    wallClock.offset = 8 * 3600;
    EXPECT_EQ(TimeUtil::UnixToLocalDateTime(0), DateTime::Of(1970, 1, 1, 8));
    EXPECT_EQ(TimeUtil::LocalDateTimeToUnix(TimeUtil::UnixToLocalDateTime(1'700'000'000)), 1'700'000'000);
    // Two minutes after 23:59 it is 00:01 of 2 March: one calendar day on, though far less than 24
    // hours have passed.
    int64_t lateEvening = TimeUtil::LocalDateTimeToUnix(DateTime::Of(2024, 3, 1, 23, 59));
    EXPECT_EQ(TimeUtil::CalendarDaysBetween(lateEvening, lateEvening + 120), 1);
}

TEST_F(TimeUtilTest, MidnightIsFoundWhereClocksChangeThen)
{
    wallClock.offset = -3 * 3600;
    // On 7 April, local midnight falls back to 23:00; on 8 September, it jumps to 01:00. A time
    // that comes twice is taken at its first pass (23:30 is 02:30 UTC, not 03:30), and one that is
    // left out becomes the moment of the change.
    wallClock.changes = {{DateTime::Of(2024, 4, 7, 3), -4 * 3600}, {DateTime::Of(2024, 9, 8, 4), -3 * 3600}};
    struct Case
    {
        DateTime local, utc;
    };
    for (auto& [local, utc] : std::initializer_list<Case>{
             {DateTime::Of(2024, 4, 6, 22, 59), DateTime::Of(2024, 4, 7, 1, 59)},
             {DateTime::Of(2024, 4, 6, 23, 30), DateTime::Of(2024, 4, 7, 2, 30)}, // this time comes twice in that night
             {DateTime::Of(2024, 4, 7), DateTime::Of(2024, 4, 7, 4)},
             {DateTime::Of(2024, 9, 7, 23, 59), DateTime::Of(2024, 9, 8, 3, 59)},
             {DateTime::Of(2024, 9, 8), DateTime::Of(2024, 9, 8, 4)}, // this time is left out in that night
             {DateTime::Of(2024, 9, 8, 1), DateTime::Of(2024, 9, 8, 4)},
         }) {
        EXPECT_EQ(DateTime::FromUnixSeconds(TimeUtil::LocalDateTimeToUnix(local)), utc) << local.WriteIso();
    }
}

TEST_F(TimeUtilTest, ADayThatComesBackIsntNew)
{
    struct Case
    {
        DateTime last;
        bool isNew;
    };
    // Today is 14 May 2024. A mark two days ahead is still accepted, one three days ahead isn't.
    // 14 April has the same day number, so comparing that alone would fail.
    for (auto& [last, isNew] : std::initializer_list<Case>{{DateTime::Of(2024, 4, 14, 11), true},
                                                           {DateTime::Of(2024, 5, 13, 23, 59), true},
                                                           {DateTime::Of(2024, 5, 14), false},
                                                           {DateTime::Of(2024, 5, 16), false},
                                                           // A day in the future: the clock was wrong.
                                                           {DateTime::Of(2024, 5, 17), true},
                                                           {DateTime(), true}}) {
        EXPECT_EQ(TimeUtil::IsNewDay(last), isNew) << last.WriteIso();
    }
}

TEST_F(TimeUtilTest, DaysAreRoundedUp)
{
    DateTime start = DateTime::Of(2024, 1, 1);
    EXPECT_EQ(TimeUtil::DaysBetweenCeil(start, start + TimeSpan::FromSeconds(86401)), 2);
    EXPECT_EQ(TimeUtil::DaysBetweenCeil(start, start + TimeSpan::FromDays(2)), 2);
    // Rounding up goes towards zero here: -1.5 days become -1, not -2.
    EXPECT_EQ(TimeUtil::DaysBetweenCeil(start, start - TimeSpan::FromDays(1.5)), -1);
}

TEST_F(TimeUtilTest, ANewDayIsToldOnce)
{
    EXPECT_TRUE(TimeUtil::CheckNewDayAndMark("day"));
    EXPECT_FALSE(TimeUtil::CheckNewDayAndMark("day"));
    wallClock.utc = wallClock.utc + TimeSpan::FromDays(1);
    EXPECT_TRUE(TimeUtil::CheckNewDayAndMark("day"));

    Preferences::SetText("day", "\"2024-05-1"); // cut off: the day can't be known
    ExpectError("day is damaged");
    EXPECT_TRUE(TimeUtil::CheckNewDayAndMark("day"));
    // The call before has replaced the broken mark, so the day is known again.
    EXPECT_FALSE(TimeUtil::CheckNewDayAndMark("day"));
}

} // namespace
} // namespace NerioGame
