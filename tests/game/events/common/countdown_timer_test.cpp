/*
 * Tests a countdown that goes on while the game is closed. The timer counts down in Tick, once per
 * frame, and keeps its remaining time and a clock stamp under two preference keys; Resume, called
 * on a newly made timer, takes off what the clock says has passed since. The tests move the clock
 * with Pass to imitate time away from the game.
 */
#include "game/events/common/countdown_timer.h"

#include "engine/core/date_time.h"
#include "engine/io/preferences.h"
#include "game/events/new_player_gift/new_player_gift_manager.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {

class CountdownTimerTest : public engine::EngineTest
{
protected:
    CountdownTimer Make()
    {
        return {"gift", "gift_stamp", 0.5f, Bind(this, [this] { ++ends; })};
    }
    void RunTicking(CountdownTimer& timer, double seconds)
    {
        // The harness makes 45 frames a second, and the timer doesn't tick by itself, so Tick has
        // to follow each Step.
        for (int frames = static_cast<int>(seconds * 45); frames > 0; --frames) {
            Step();
            timer.Tick();
        }
    }
    void Pass(double seconds) { wallClock.utc.ticks += TimeSpan::FromSeconds(seconds).ticks; }

    int ends = 0;
};

TEST_F(CountdownTimerTest, TimeGoesOnWhileTheGameIsClosedWhicheverWayTheClockMoved)
{
    auto timer = Make();
    EXPECT_EQ(timer.leftSeconds, 0);
    RunTicking(timer, 1);
    EXPECT_FALSE(Preferences::Has("gift"));

    timer.SetRemaining(100);
    RunTicking(timer, 10);
    timer.OnPause(true);
    // The size of the clock's move counts, not its direction: 100 - 10 ticked - 60 - 20 leaves 10.
    // Running out during a pause sets the rest to 0 without calling the end callback.
    for (double passed : {60.0, -20.0}) {
        Pass(passed);
        timer = Make();
        timer.Resume();
        timer.OnPause(true);
    }
    EXPECT_NEAR(timer.leftSeconds, 10, 0.55);
    Pass(60);
    timer.OnPause(false);
    EXPECT_EQ(timer.leftSeconds, 0);
    EXPECT_EQ(ends, 0);
}

TEST_F(CountdownTimerTest, AGameThatEndsRightAfterItsStartForgetsNoTime)
{
    auto timer = Make();
    timer.SetRemaining(100);
    // Resume has to store the new rest together with the new stamp. If it renewed only the stamp,
    // the second start would find 100 - 60 = 40 once more instead of 0.
    for (double left : {40.0, 0.0, 0.0}) {
        Pass(60);
        timer = Make();
        timer.Resume();
        EXPECT_NEAR(timer.leftSeconds, left, 0.01);
    }
}

TEST_F(CountdownTimerTest, OnlyWhatTheClockDoesntTellIsWritten)
{
    auto stamp = [] { return Preferences::GetText("gift_stamp"); };
    auto timer = Make();
    timer.SetRemaining(100);
    std::string first = stamp();
    RunTicking(timer, 10);
    EXPECT_EQ(stamp(), first);
    // The timer and the clock now disagree, so the stored pair must be renewed. Resume then finds
    // 100 - 10 - 1 = 89 seconds, without the 30 of the jump.
    Pass(30); // in a single frame, which counts as less
    RunTicking(timer, 1);
    EXPECT_NE(stamp(), first);
    timer = Make();
    timer.Resume();
    EXPECT_NEAR(timer.leftSeconds, 89, 0.05);
}

TEST_F(GameTest, TheDiskRestsWhileNothingHappensAtHome)
{
    Preferences::SetInt("next_level", 60);
    StartAtHome();
    NewPlayerGiftManager::Instance().StartCountDown();
    // Joins all keys and values into one text, so a single write of a different value during the
    // 30 seconds shows up.
    auto stored = [] {
        std::string all;
        for (auto& key : Preferences::Keys()) all += key + "=" + Preferences::GetText(key) + "\n";
        return all;
    };
    Run(15); // until nothing of the start is left to store
    std::string before = stored();
    Run(30);
    EXPECT_EQ(stored(), before);
}

TEST_F(CountdownTimerTest, ItsEndIsToldOnce)
{
    auto timer = Make();
    timer.SetRemaining(0.01);
    RunTicking(timer, 1);
    EXPECT_EQ(timer.leftSeconds, 0);
    EXPECT_EQ(ends, 1);
}

TEST_F(CountdownTimerTest, MonthsAreCountedToTheFrame)
{
    auto timer = Make();
    // These are 30 days. Near this number a float moves in steps of 0.25, so taking off 1/45 of a
    // second per frame would change nothing; the rest must be kept more finely.
    timer.SetRemaining(2'592'000);
    RunTicking(timer, 10);
    EXPECT_NEAR(timer.leftSeconds, 2'591'990, 0.01);
}

TEST_F(CountdownTimerTest, AStampWithoutAMomentChangesNothing)
{
    auto timer = Make();
    timer.SetRemaining(100);
    for (auto stamp : {"", "soon", "0", "-5"}) {
        Preferences::SetText("gift_stamp", stamp);
        timer.Resume();
        EXPECT_EQ(timer.leftSeconds, 100) << stamp;
    }
}

} // namespace NerioGame
