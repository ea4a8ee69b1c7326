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
    void Press(int x, int y); // a finger on the cell; the level isn't paused
    double SecondsUntil(const Func<bool>& condition);

    TestFolder content;
};

} // namespace MatchGame::Tests
