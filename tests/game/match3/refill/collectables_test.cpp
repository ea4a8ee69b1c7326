/*
 * Lets gold fall and checks when it is collected, and when the refill brings a new one. Collected
 * and Shown are read only after Settle, because gold leaves the board after its fall, not at the
 * request for gravity.
 */
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {
namespace {

TEST_F(BoardTest, CollectablesLeaveAtTheBottom)
{
    struct Case
    {
        Rows before, after;
        int collected;
    };
    // An Unbreakable in the lowest row makes the cell above it count as the bottom, and a
    // Collector takes gold even above a candy. To1 leads to index 1, the upper right cell.
    const Case cases[] = {{{"Gold", "."}, {".", "."}, 1},
                          {{"Gold", "R"}, {"Gold", "R"}, 0},
                          {{"Gold", "Unbreakable"}, {".", "Unbreakable"}, 1},
                          {{"Gold+Collector", "R"}, {".", "R"}, 1},
                          {{". R", "Gold+To1 R"}, {". R", "Gold R"}, 0},  // the way on from its passage is blocked
                          {{"R .", "Gold+To1 R"}, {". Gold", "R R"}, 0}}; // it went through the passage
    for (auto& each : cases) {
        Play(each.before, {.goals = "Gold 3"});
        board->ApplyGravity();
        Settle();
        Run(1);
        EXPECT_EQ(Collected(CollectableType::Gold), each.collected) << each.before[0];
        EXPECT_EQ(Shown(), each.after);
    }
}

TEST_F(BoardTest, WithNoCollectableLeftTheNextMoveBringsOne)
{
    Play({". Gold", "R R"}, {.goals = "Gold 2", .refills = true});
    // A chance of 0 would still bring gold once in a hundred pieces. With -1 only the wait for the
    // next move can bring it.
    board->level->collectableChance = -1;
    board->ApplyGravity();
    Settle();
    EXPECT_FALSE(board->needCreateCollectable) << "one is there";
    board->TakeOff(At(1, 0));
    board->ApplyGravity();
    Settle();
    EXPECT_EQ(Count("Gold"), 0);
    EXPECT_TRUE(board->needCreateCollectable);
    board->waitToCreateCollectable = 1; // after one more move
    board->TakeOff(At(0, 0));
    board->ApplyGravity();
    Settle();
    EXPECT_EQ(Count("Gold"), 1);
}

} // namespace
} // namespace MatchGame::Tests
