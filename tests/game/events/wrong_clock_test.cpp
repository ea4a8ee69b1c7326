/*
 * Starts five timed events, jumps the wall clock by three years one way or the other, and checks
 * that the time left, the season pass and the win counts come through. The clock jumps either
 * while the game is open (Sleep) or between two runs on the same store (StartAgainAfter).
 * HoursLeft takes a snapshot of all five events, which a test compares with a later one, so
 * BeginAllEvents has to come first.
 */
#include <cmath>
#include <vector>

#include "engine/core/frame.h"
#include "engine/io/preferences.h"
#include "game/events/endless_treasure/endless_treasure_manager.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "tests/harness/game/game_test.h"
#include "tests/harness/test_folder.h"

namespace NerioGame {
namespace {

using namespace engine;

// For a while, the phone's clock is wrong by years.
class WrongClockTest : public GameTest
{
protected:
    void BeginAllEvents()
    {
        // The store is opened and the level written before StartAtHome, so that the game starts
        // with the level in place.
        Preferences::Open(store);
        Preferences::SetInt("next_level", 60);
        StartAtHome();
        Season().OnPurchasePassSuccess();
        StreakWinManager::Instance().GetLeftTime();
        TileCollectManager::Instance().FirstOpen();
        for (int win = 0; win < 20; ++win) PiggyBankManager::Instance().LevelSuccessAddProgress();
        // The start is written before Init, so that Init meets a period that begins at the clock's
        // present moment, whether its year is true or false.
        EndlessTreasureManager::Instance().Data().startTicks = wallClock.utc.ticks;
        EndlessTreasureManager::Instance().Init();
    }

    // The clock changes between pause and resume, so the running game meets the new time when it
    // comes back. Negative days put the clock back.
    void Sleep(double days)
    {
        Frame::Pause(true);
        wallClock.utc = wallClock.utc + TimeSpan::FromDays(days);
        Frame::Pause(false);
    }

    void StartAgainAfter(double days)
    {
        // Whatever still waits to be written has to reach the store before Restart goes on from
        // it, or the new run would miss it.
        Preferences::FlushAndWait();
        wallClock.utc = wallClock.utc + TimeSpan::FromDays(days);
        Restart(store);
        StartAtHome();
    }

    static void WinLevel()
    {
        Season().AddCrownIfDataOutOfDate(1);
        StreakWinManager::Instance().AddStreakWinCount(1);
        TileCollectManager::Instance().CanUpLevel(1);
    }

    // Rounds to the nearest hour, so that the few seconds a restart may take don't spoil a
    // comparison: 7190 s and 7200 s both count as 2.
    static std::vector<long> HoursLeft()
    {
        std::vector<long> hours;
        for (double seconds : {Season().CurrentCD(), double(StreakWinManager::Instance().GetLeftTime()),
                               double(TileCollectManager::Instance().HasLeftTime()),
                               double(PiggyBankManager::Instance().GetRemainTime()),
                               double(EndlessTreasureManager::Instance().GetLeftTime())})
            hours.push_back(std::lround(seconds / 3600));
        return hours;
    }

    // In days, as Sleep and StartAgainAfter take it: 1095.
    static constexpr double years = 3 * 365;

private:
    TestFolder folder;
    const std::string store = folder / "player";
};

TEST_F(WrongClockTest, WhatBeganInAFalseYearStopsNoEventForYears)
{
    wallClock.utc = wallClock.utc + TimeSpan::FromDays(years);
    BeginAllEvents();
    auto whole = HoursLeft();
    // Now the events seem to have begun three years in the future.
    StartAgainAfter(-years);
    EXPECT_EQ(HoursLeft(), whole);
}

TEST_F(WrongClockTest, AFalseYearInBetweenCostsNoEventAndNoPass)
{
    BeginAllEvents();
    auto whole = HoursLeft();
    StartAgainAfter(-years);
    // This win falls in the false year. The counts of 1 at the end show that it is neither lost
    // nor counted twice.
    WinLevel();
    Sleep(years); // the clock is put right while the game is open,
    EXPECT_EQ(HoursLeft(), whole);
    StartAgainAfter(-years);
    StartAgainAfter(years); // or while it isn't
    EXPECT_EQ(HoursLeft(), whole);
    EXPECT_TRUE(Season().IsPassPurchased());
    EXPECT_EQ(StreakWinManager::Instance().GetCurWinCount(), 1);
    EXPECT_EQ(TileCollectManager::Instance().LevelNum(), 1);
}

TEST_F(WrongClockTest, AStreakThatHasEndedInAFalseYearGoesOn)
{
    BeginAllEvents();
    Sleep(years);
    // The game has to run on for a moment before the streak is asked whether it shows, so that it
    // can take in the new time.
    Run(1);
    EXPECT_FALSE(StreakWinManager::Instance().ShowInMatchGame());
    Sleep(-years);
    Run(1);
    EXPECT_TRUE(StreakWinManager::Instance().ShowInMatchGame());
}

TEST_F(WrongClockTest, DrawersThatComeInAFalseYearStayForDays)
{
    BeginAllEvents();
    int whole = EndlessTreasureManager::Instance().GetLeftTime();
    // There is no Run between the two jumps, so the pauses and resumes alone must bring the time
    // left back to the exact value, not just to the same hour.
    Sleep(years);
    Sleep(-years);
    EXPECT_EQ(EndlessTreasureManager::Instance().GetLeftTime(), whole);
}

} // namespace
} // namespace NerioGame
