/*
 * Checks a counter that starts again each day and keeps its number and date in the preferences
 * under its name. The tests move the wall clock by hours and read the count again. The second
 * argument of the constructor leaves out the first day, the third one makes the counter go by the
 * server's clock.
 */
#include "game/services/daily_counter.h"

#include "engine/io/http.h"
#include "engine/io/preferences.h"
#include "game/services/net/real_time_manager.h"
#include "tests/harness/engine_test.h"

namespace NerioGame {
namespace {

using namespace engine;

struct DailyCounterTest : EngineTest
{
    void Pass(double hours) { wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(hours * 3600); }
};

TEST_F(DailyCounterTest, CountsUntilLocalMidnight)
{
    DailyCounter counter("ads", false, false);
    EXPECT_EQ(counter.GetTodayTimes(), 0);
    // Asking alone stores nothing.
    EXPECT_FALSE(Preferences::Has("daily_ads_times"));
    counter.AddToday();
    counter.AddToday();
    // Another counter of the same name sees both, because the number lives in the preferences and
    // not in the object.
    EXPECT_EQ(DailyCounter("ads", false, false).GetTodayTimes(), 2);
    EXPECT_EQ(Preferences::GetText("daily_ads_date"), std::to_string(WallClock::Local().ticks));

    Pass(12.4); // 23:54 where the player is
    EXPECT_EQ(counter.GetTodayTimes(), 2);
    // Twelve more minutes lead from 23:54 to 00:06, and the count is over.
    Pass(0.2);
    EXPECT_EQ(counter.GetTodayTimes(), 0);
    counter.AddToday();
    EXPECT_EQ(counter.GetTodayTimes(), 1);

    // A date that can't be read is treated like another day, although a count of 1 is still
    // stored.
    Preferences::SetText("daily_ads_date", "abc");
    EXPECT_EQ(counter.GetTodayTimes(), 0);
}

TEST_F(DailyCounterTest, TheDayOfTheFirstQuestionMayBeLeftOut)
{
    DailyCounter counter("guide", true, false);
    // On the day of this first question the count starts at 99999, so any usual daily limit is
    // already used up.
    EXPECT_EQ(counter.GetTodayTimes(), 99999);
    counter.AddToday();
    EXPECT_EQ(counter.GetTodayTimes(), 100000);
    Preferences::SetInt("daily_guide_times", 99998);
    counter.AddToday();
    EXPECT_EQ(counter.GetTodayTimes(), 99998);
    // A day later the counter is an ordinary one and starts at 0.
    Pass(24);
    EXPECT_EQ(counter.GetTodayTimes(), 0);
}

TEST_F(DailyCounterTest, ByTheServersClockItReadsZeroUntilThatIsKnown)
{
    DailyCounter counter("gifts", false, true);
    // The count is stored all the same, but with the date 0, which isn't today, so it reads as 0
    // below.
    counter.AddToday(); // the request fails
    Step(3);
    EXPECT_EQ(Preferences::GetText("daily_gifts_date"), "0");
    EXPECT_EQ(Preferences::GetInt("daily_gifts_times"), 1);
    EXPECT_EQ(counter.GetTodayTimes(), 0);
}

} // namespace
} // namespace NerioGame
