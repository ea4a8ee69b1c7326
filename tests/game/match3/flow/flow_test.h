#pragma once

#include "tests/game/match3/board_test.h"
#include "tests/harness/test_folder.h"

namespace MatchGame::Tests {

// Plays small levels from start to end, in the place of the game's own. Dialogs don't open: a won level leads to the
// next one, and a level without any moves left is lost.
class FlowTest : public BoardTest
{
protected:
    FlowTest();

    // Begins this level, with this number, as the player's next one. It comes again after it was won.
    void Begin(int number, const Rows& rows, const LevelWishes& wishes = {}) { Begin(number, LevelOf(rows, wishes)); }
    void Begin(int number, const std::shared_ptr<CandyLevel>& level);
    void AwaitPlay();         // the goals have been shown
    void Press(int x, int y); // a tap on the cell, without pausing the level
    double SecondsUntil(const Func<bool>& condition);

    void ShowHud();

    TestFolder content;
};

// Runs each test twice: with the board alone, and with the goals and buttons around it.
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
