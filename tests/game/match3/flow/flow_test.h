#pragma once

#include "tests/game/match3/board_test.h"
#include "tests/harness/test_folder.h"

namespace MatchGame::Tests {

// Small levels from start to end, as the player's own. No dialog can be opened: a level that is won goes on to the next
// one, without more moves it is lost.
class FlowTest : public BoardTest
{
protected:
    FlowTest();

    // The player's next level, which has this number, begins. The one after it is the same.
    void Begin(int number, const Rows& rows, const LevelWishes& wishes = {}) { Begin(number, LevelOf(rows, wishes)); }
    void Begin(int number, const std::shared_ptr<CandyLevel>& level);
    void AwaitPlay();         // the goals have been shown
    void Press(int x, int y); // a finger on the cell; the level isn't paused
    double SecondsUntil(const Func<bool>& condition);

    void ShowHud();

    TestFolder content;
};

// The same twice: alone, and with what surrounds the board
class FlowWithHudTest : public FlowTest, public testing::WithParamInterface<bool>
{
protected:
    FlowWithHudTest()
    {
        if (GetParam()) ShowHud();
    }
};

#define TEST_WITH_AND_WITHOUT_HUD(Fixture)                                                                             \
    INSTANTIATE_TEST_SUITE_P(Hud, Fixture, testing::Bool(), [](auto& info) { return info.param ? "Shown" : "Absent"; })

} // namespace MatchGame::Tests
