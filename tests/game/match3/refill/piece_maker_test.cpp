/*
 * Asks the board for single pieces and checks which kind comes, through CreateTile and, for
 * candies that change colour, GetRandomColor. What comes depends on the list of types with its
 * weights, the level's colours, the neighbours in line, and what the goals still need. Several of
 * these rules hold only with the runtime flag, which stands for a board that is being refilled.
 * Where chance decides, a test makes many pieces and allows a margin around the expected number.
 */
#include <map>

#include "engine/io/preferences.h"
#include "game/match3/pieces/block.h"
#include "game/match3/pieces/layers.h"
#include "game/match3/pieces/special_candies.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {
namespace {

class PieceMakerTest : public BoardTest
{
protected:
    using Types = std::vector<GeneratorType>;

    // Makes `count` pieces in this cell, and counts how often each kind comes.
    std::map<std::string, int> Made(int x, int y, int count, const Types& types = {}, bool runtime = false,
                                    const std::vector<float>& weights = {}, const std::vector<uint8_t>& ofGoals = {})
    {
        std::map<std::string, int> made;
        for (int i = 0; i < count; ++i) {
            // An empty list of types leaves the choice to the colours of the level.
            Ref<Tile> piece = board->CreateTile(x, y, runtime, types, weights, ofGoals);
            ++made[TextOf(piece)];
            // Empties the cell again, so that a piece made here does not count as lying on the
            // board when the next one is chosen.
            board->TakeOff(piece);
        }
        return made;
    }
};

TEST_F(PieceMakerTest, EachTypeGivesItsPiece)
{
    using enum GeneratorType;
    // Green is the only colour, so the random types have a known result. Types that name a colour,
    // such as Blue, give it even though the level does not have it.
    Play({"."}, {.colors = "G"});
    const std::pair<GeneratorType, std::string> cases[] = {{Random, "G"},
                                                           {Changeable, "G"},
                                                           {RandomHorizontalStriped, "H"},
                                                           {RandomVerticalStriped, "V"},
                                                           {RandomWrapped, "W"},
                                                           {Blue, "B"},
                                                           {Yellow, "Y"},
                                                           {RedHorizontalStriped, "H"},
                                                           {BlueVerticalStriped, "V"},
                                                           {RedWrapped, "W"},
                                                           {ColorBomb, "C"},
                                                           {Fly, "F"},
                                                           {MovableSnow, "MovableSnow"},
                                                           {Coin, "Coin"},
                                                           {Vase, "Vase"},
                                                           {Pearl, "Pearl"},
                                                           {Cushion, "Cushion"},
                                                           {Juice1, "Juice1"},
                                                           {Juice2, "Juice2"},
                                                           {Gold, "G"}}; // no gold is due, so a candy comes
    for (auto& [type, piece] : cases) EXPECT_EQ(Made(0, 0, 1, {type}), (std::map<std::string, int>{{piece, 1}}));
    EXPECT_EQ(As<CandyColorBomb>(board->CreateTile(0, 0, false, {ColorBomb}, {}, {}))->color, CandyColor::Green);
}

TEST_F(PieceMakerTest, ColoursComeByTheirWeightsAndCompleteNoLine)
{
    auto level = LevelOf({"R R .", "G G+Curtain .", "B H ."}, {.colors = "RGB"});
    // In the order of the colours: red 8, green 1, blue 1.
    level->availableColorsWeighting = {8, 1, 1};
    Play(level);
    auto made = Made(2, 0, 500);
    // A red would complete the top row. Green and blue are left with equal weights, so each gets
    // about half of the 500.
    EXPECT_EQ(made["R"], 0);
    EXPECT_NEAR(made["G"], 250, 50);
    made = Made(2, 1, 1000);
    // Green stays possible in this cell, so no weight drops out and red gets 8 of 10.
    EXPECT_NEAR(made["R"], 800, 50);
    EXPECT_GT(made["G"], 0) << "what a curtain hides is in no line";
    level->availableColors = {CandyColor::Red};
    EXPECT_EQ(Made(2, 0, 1)["B"], 1) << "nothing else is left";
}

TEST_F(PieceMakerTest, NewCandiesLeanToUnfinishedGoals)
{
    Play({"."}, {.goals = "Red 5, Blue 5", .colors = "RGBY"});
    board->goalCandyColors = {CandyColor::Red, CandyColor::Blue};
    // Blue reaches its goal of 5, so only red is still wanted.
    for (int i = 0; i < 5; ++i) board->gameState.AddCandy(CandyColor::Blue);
    auto made = Made(0, 0, 2000, {}, true);
    // About 31 of 100 candies go straight to an open goal, and the other 69 are shared evenly by
    // four colours. That makes about 965 red and 345 blue ones.
    EXPECT_NEAR(made["R"], 2000 * (0.31 + 0.69 / 4), 80);
    EXPECT_NEAR(made["B"], 2000 * 0.69 / 4, 80);
    EXPECT_NEAR(Made(0, 0, 2000)["R"], 500, 80) << "only while the board refills";
}

TEST_F(PieceMakerTest, AGoalsPieceIsMadeUntilThereAreEnough)
{
    using enum GeneratorType;
    Play({". . . ."}, {.goals = "Vase 3", .colors = "G"});
    // A Vase2 counts towards the goal for vases, so two are still missing.
    board->gameState.AddMovableBlock(MovableBlockType::Vase2);
    // The last list marks the vase as a piece of a goal. Despite equal weights it comes for
    // certain while it is needed. The pieces stay on the board here, because those lying there
    // count as well.
    auto make = [&](int x) { return TextOf(board->CreateTile(x, 0, true, {Vase, Random}, {1, 1}, {1, 0})); };
    EXPECT_EQ(make(0), "Vase");
    EXPECT_EQ(make(1), "Vase");
    EXPECT_EQ(make(2), "G") << "one is collected, two lie there";
    board->TakeOff(At(1, 0));
    // Without the one taken off there are one collected and one lying, so a third is due again.
    EXPECT_EQ(make(3), "Vase");
    EXPECT_EQ(TextOf(board->CreateTile(1, 0, true, {Vase}, {}, {1})), "G") << "a list with nothing else";
}

TEST_F(PieceMakerTest, OwedCollectablesComeWithTheNextMoveOrByChance)
{
    auto level = LevelOf({". ."}, {.goals = "Gold 3", .colors = "G"});
    Play(level);
    ASSERT_EQ(board->remainCollectables.size(), 3u);
    board->needCreateCollectable = true;
    board->waitToCreateCollectable = 1;
    EXPECT_EQ(Made(0, 0, 1, {}, false)["Gold"], 0) << "only while the board refills";
    EXPECT_EQ(Made(0, 0, 1, {}, true)["Gold"], 1);
    // The one that was owed for the move has come, so from here on only chance brings more.
    EXPECT_FALSE(board->needCreateCollectable);
    // Two of the three are still owed, so no more than two can come, however the 80 draws fall
    // out.
    EXPECT_NEAR(Made(0, 0, 80, {}, true)["Gold"], 1, 1) << "with a chance of 0: one of a hundred";

    // Now gold comes only from a list that names it, whatever the chance is.
    level->globalGenerateCollectable = false;
    level->collectableChance = 99;
    board->remainCollectables = {CollectableType::Gold};
    EXPECT_EQ(Made(0, 0, 20, {}, true)["Gold"], 0);
    auto made = Made(0, 0, 20, {GeneratorType::Random, GeneratorType::Gold}, true, {1, 9});
    // Taking a piece off does not make it owed again. After the first gold its weight of 9 no
    // longer matters, and the other 19 are candies.
    EXPECT_EQ(made["Gold"], 1) << "no more than are owed";
    EXPECT_EQ(made["G"], 19);
}

TEST_F(PieceMakerTest, ACandyThatLiesThereGetsAnotherColourOutOfLine)
{
    // The cell asked about first lies between the two reds of the top row.
    Play({"R . R", "B . .", ". G ."}, {.colors = "RGB"});
    for (int i = 0; i < 50; ++i) {
        CandyColor between = board->GetRandomColor(1, 0, CandyColor::Green, false);
        EXPECT_EQ(between, CandyColor::Blue) << "red would make a line, green it is already";
    }
    board->level->availableColors = {CandyColor::Red};
    EXPECT_EQ(board->GetRandomColor(0, 2, CandyColor::Red, false), CandyColor::Red) << "there is no other";
}

TEST_F(PieceMakerTest, TestLevelsCanDealColoursOneByOne)
{
    using enum GeneratorType;
    Preferences::SetInt("InhibitionCombo_ForTest", 1);
    // At 100 percent no piece is left to the ordinary draw on the moves concerned.
    Preferences::SetInt("InhibitionCombo_Percent_ForTest", 100);
    Play({"."}, {.colors = "G"});
    auto dealt = [&](int move) {
        board->usePerform = move;
        // Red is listed twice and a vase is among the types, to show that dealing takes each
        // colour once and leaves out what is no colour.
        return Made(0, 0, 30, {Blue, Red, Red, Yellow, Vase}, true);
    };
    EXPECT_GT(dealt(3)["Vase"], 0) << "only in test mode";
    board->TestMode = true;
    // Three colours in turn over 30 pieces give exactly 10 each, where a draw would only come near
    // it.
    EXPECT_EQ(dealt(3), (std::map<std::string, int>{{"B", 10}, {"R", 10}, {"Y", 10}}));
    EXPECT_GT(dealt(4)["Vase"], 0) << "on every third move";
}

} // namespace
} // namespace MatchGame::Tests
