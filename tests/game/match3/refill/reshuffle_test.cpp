/*
 * Runs the reshuffle of a board that holds many kinds of pieces, and checks which tiles are
 * exchanged and which stay the same objects.
 */
#include "game/match3/pieces/candy.h"
#include "game/match3/refill/reshuffle.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {
namespace {

TEST_F(BoardTest, AStuckBoardGetsNewCandiesOfTheSameKinds)
{
    Play({"R G Y", "H V W", "F C Snow", "~ B+Vine P+Curtain"});
    std::vector<Ref<Tile>> before = board->tiles;
    Reshuffle reshuffle(*board);
    board->StartRoutine(reshuffle.RegenerateLevel());
    // For almost a second nothing is exchanged yet.
    Run(0.95);
    EXPECT_EQ(board->tiles, before);
    Settle();

    EXPECT_EQ(Shown()[1], "H V W");
    EXPECT_EQ(Count("W"), 2) << "a plain candy became one";
    EXPECT_TRUE(Is<ChangeableCandy>(At(0, 3)));
    EXPECT_TRUE(Is<Candy>(At(1, 3)) && TextOf(At(1, 3)) != "W") << "not under a vine";
    // The index on a board three wide finds the tile in the copy made before. Equal references
    // show that these were left alone and not made anew.
    for (auto& tile : {At(0, 2), At(1, 2), At(2, 2), At(2, 3)}) EXPECT_EQ(tile, before[tile->GetIndex(3)]);
    for (auto& tile : board->tiles) EXPECT_TRUE(tile->Owner().IsActive());
}

} // namespace
} // namespace MatchGame::Tests
