/*
 * Goals are parsed from a level's text and held against a MatchGameState that the tests fill by
 * hand. What a goal says about its amount and whether it is complete both come from that state, so
 * nothing has to be played for them. The last test does begin a level, to see what the board takes
 * over from its pieces and goals.
 */
#include "game/levels/records/level_file.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {

// Compares what was collected with what a level's goals ask for.
class GoalsTest : public BoardTest
{
protected:
    GoalsTest() { state.Reset(); }

    // The one-cell level is there just to get the text parsed. Only the first goal is returned,
    // and at() throws if the text yields none.
    std::shared_ptr<CandyGoal> Goal(const std::string& text) { return LevelOf({"R"}, {.goals = text})->goals.at(0); }

    MatchGameState state;
};

TEST_F(GoalsTest, TheirTextsSayWhatIsAskedForAndWhatIsLeft)
{
    auto goals = LevelOf({"R"}, {.goals = "Red 12, Vine 5"})->goals;
    // 15 reds against a goal of 12: what is left stops at 0 and doesn't become -3.
    for (int i = 0; i < 15; ++i) state.AddCandy(CandyColor::Red);
    EXPECT_EQ(GetTileString(goals), R"({"Red":12,"Vine":5})");
    EXPECT_EQ(GetTileLeftString(goals, state), R"({"Red":0,"Vine":5})");
    EXPECT_EQ(GetTileString({}), "{}");
    EXPECT_EQ(GetTileLeftString(LevelOf({"R"}, {.goals = "Coin"})->goals, state), R"({"coin":0})");
    EXPECT_TRUE(goals[0]->IsComplete(state));
    EXPECT_FALSE(goals[1]->IsComplete(state));
}

TEST_F(GoalsTest, VasesAndPearlsAreWonWithTheirLastStage)
{
    auto vases = Goal("Vase 2"), pearls = Goal("Pearl4 1");
    state.AddMovableBlock(MovableBlockType::Vase);
    state.AddMovableBlock(MovableBlockType::Vase);
    EXPECT_FALSE(vases->IsComplete(state));
    // Without this the two vases of the first stage would stay in the state and blur what the
    // second stage adds.
    state.Reset();
    state.AddMovableBlock(MovableBlockType::Vase2);
    state.AddMovableBlock(MovableBlockType::Vase2);
    state.AddMovableBlock(MovableBlockType::Pearl3);
    EXPECT_TRUE(vases->IsComplete(state));
    EXPECT_EQ(vases->GetLeftAmountString(state), R"("Vase":2)");
    EXPECT_TRUE(pearls->IsComplete(state));
    EXPECT_EQ(pearls->GetTypeString(), "Pearl");
}

TEST_F(GoalsTest, CoinsAreCollectedUntilTheLastMove)
{
    auto coins = Goal("Coin");
    state.AddExtraCoinCount(50);
    EXPECT_FALSE(coins->IsComplete(state));
    state.consumeAllMoves = true;
    EXPECT_TRUE(coins->IsComplete(state));
}

TEST_F(GoalsTest, ExtraDiamondsHaveACapAndNeverFall)
{
    struct Step
    {
        int before, added, after;
    };
    // 15 + 5 just reaches the cap of 20, and 15 + 7 is cut from 22 to 20. A count that is already
    // above the cap, 25, is neither raised nor pulled down to it.
    for (Step step : {Step{15, 3, 18}, {15, 5, 20}, {15, 7, 20}, {25, 1, 25}}) {
        state.collectedDroppableBlocks[DroppableBlockType::Diamond] = step.before;
        state.AddExtraDiamondCount(step.added);
        EXPECT_EQ(state.collectedDroppableBlocks.Get(DroppableBlockType::Diamond), step.after);
    }
}

TEST_F(GoalsTest, ALevelBeginsWithWhatItsFileGives)
{
    Play({"R+Floor G", "Gold Y+Floor"}, {.goals = "Red 5, Floor 4, Gold 3, Blue 2"});
    EXPECT_EQ(Collected(ElementType::Floor), 2);
    EXPECT_EQ(board->remainCollectables.size(), 2u);
    // Floor and Gold are goals too but have no candy colour, so two of the four goals remain, in
    // the order of the text. The next level replaces this list and doesn't add to it.
    EXPECT_EQ(board->goalCandyColors, (std::vector{CandyColor::Red, CandyColor::Blue}));
    Play({"R"}, {.goals = "Yellow 1"});
    EXPECT_EQ(board->goalCandyColors, std::vector{CandyColor::Yellow});
}

} // namespace MatchGame::Tests
