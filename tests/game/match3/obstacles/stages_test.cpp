/*
 * Checks obstacles that go through several stages: what each hit counts, sounds like and leaves
 * behind. The main rule is that a standing obstacle loses one stage to blasts until the board
 * rests, while fly candies take a stage regardless, so the order of Strike and Rest decides the
 * results. Stages are separate objects that replace each other in the cell. Tables of cases run
 * the same steps for many kinds, and single cases cover colour boxes, cans and jewel boxes.
 */
#include "game/match3/obstacles/color_box.h"
#include "game/match3/pieces/candy.h"
#include "tests/game/match3/obstacles/obstacle_test.h"

namespace MatchGame::Tests {
namespace {

TEST_F(ObstacleTest, EachHitOfAGroupBesideTakesAStageAndCounts)
{
    struct Case
    {
        const char* obstacle;
        std::vector<std::string> counts; // after each turn
    };
    // Snow counts for its own stage and the ones below it: Snow3 adds to all three, Snow2 to two,
    // Snow to one, which makes 3, 2 and 1. A statue counts just the stage that was hit. The last
    // hit on a pearl counts for both Pearl3 and Pearl4.
    for (const Case& c :
         {Case{"Snow3", {"Snow 1, Snow2 1, Snow3 1", "Snow 2, Snow2 2, Snow3 1", "Snow 3, Snow2 2, Snow3 1"}},
          Case{"Statue3", {"Statue3 1", "Statue2 1, Statue3 1", "Statue 1, Statue2 1, Statue3 1"}},
          Case{"Vase", {"Vase 1", "Vase 1, Vase2 1"}}, Case{"Cushion", {"Cushion 1", "Cushion 1, Cushion2 1"}},
          Case{"Pearl", {"Pearl 1", "Pearl 1, Pearl2 1", "Pearl 1, Pearl2 1, Pearl3 1, Pearl4 1"}},
          Case{"Juice1", {"", "Juice2 1"}}}) {
        SCOPED_TRACE(c.obstacle);
        PlayBeside(c.obstacle);
        for (auto& counts : c.counts) {
            EXPECT_NE(At(0, 4), nullptr);
            TakeTurn();
            Run(0.6);
            EXPECT_EQ(Counts(), counts);
        }
        // Asks only that no block is left, since the cell need not be empty.
        EXPECT_FALSE(Is<Block>(At(0, 4)));
    }
}

TEST_F(ObstacleTest, StagesAreObjectsOfTheirOwnThatTakeOverTheCell)
{
    PlayBeside("Snow3");
    // Keeps hold of each stage to see what becomes of it. A lease turns false once its object has
    // gone out of use, so a stage that was merely redrawn would still be true at the end.
    std::vector<Lease<Tile>> stages;
    for (const char* left : {"Snow3", "Snow2", "Snow"}) {
        stages.emplace_back(At(0, 4));
        EXPECT_EQ(TextOf(At(0, 4)), left);
        EXPECT_EQ(At(0, 4)->mainSprite->Order(), 8);
        EXPECT_EQ(At(0, 4)->pos(), Cell(0, 4));
        EXPECT_EQ(At(0, 4)->Owner().Position(), board->PositionOf(0, 4));
        TakeTurn();
    }
    for (auto& stage : stages) EXPECT_FALSE(stage);
}

TEST_F(ObstacleTest, EachHitIsHeard)
{
    struct Case
    {
        const char* obstacle;
        // One entry for each hit, in order; an empty string means that the hit is silent.
        std::vector<std::string> sounds;
    };
    for (const Case& c :
         {Case{"Snow3", {"snow", "snow", "snow-gone"}}, Case{"Statue2", {"", ""}},
          Case{"Vase", {"vase-cracks", "vase-breaks"}}, Case{"Cushion", {"cushion", "cushion-tears"}},
          Case{"Juice1", {"juice-shakes", "juice-opens"}}, Case{"Pearl", {"pearl", "pearl", "pearl"}},
          Case{"ColorBox2", {"colour-box-dented", "colour-box-bursts"}}, Case{"JewelBoxOpen", {"jewel-box-breaks"}},
          Case{"Cloud", {"cloud-bursts"}}, Case{"MusicalNote", {"music-note-1", "music-note-2"}},
          Case{"Phonograph", {"gramophone-winds-1", "gramophone-winds-2"}}}) {
        SCOPED_TRACE(c.obstacle);
        Play({std::string(c.obstacle) + " R"});
        for (auto& sound : c.sounds) {
            wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(1); // a sound that is repeated too soon isn't played
            Strike(0, 0);
            EXPECT_EQ(Heard(), sound.empty() ? std::vector<std::string>() : std::vector{sound});
            // Without the rest, the next bomb would take no stage from most of these obstacles and
            // make no such sound.
            Rest();
            Run(2);
        }
    }
}

TEST_F(ObstacleTest, OneBlastTakesOneStageOfWhatStandsAndFlyCandiesTakeMore)
{
    struct Case
    {
        const char* obstacle;
        std::string afterBlast, afterFlyCandy;
    };
    for (const Case& c : {Case{"Snow3", "Snow2", "Snow"}, Case{"Statue3", "Statue2", "Statue"},
                          Case{"ColorBox3", "ColorBox2", "ColorBox"}, Case{"Pearl", "Pearl2", "Pearl3"},
                          Case{"Vase", ".", "."}}) { // a vase falls, and breaks beside candies of any colour
        SCOPED_TRACE(c.obstacle);
        auto level = LevelOf({"R R", std::string("R ") + c.obstacle});
        // Index 3 is cell (1, 1) on a board two wide. A colour box has to be red here, or the reds
        // beside it wouldn't count. Movable blocks fail the cast and need no colour.
        if (auto box = std::dynamic_pointer_cast<SpecialBlockTile>(level->tiles[3])) box->candyColor = CandyColor::Red;
        Play(level);
        // Both (1, 0) and (0, 1) touch the obstacle, but they belong to one blast and take one
        // stage together.
        board->ExplodeTiles({.tilesPos = {{0, 0}, {1, 0}, {0, 1}}});
        EXPECT_EQ(TextOf(At(1, 1)), c.afterBlast);
        Strike(1, 1, ExplosionType::Fly);
        // This bomb changes nothing, as the blast above has already had its stage: Snow3 becomes
        // Snow2, then Snow through the fly hit, and stays so.
        Strike(1, 1);
        EXPECT_EQ(TextOf(At(1, 1)), c.afterFlyCandy);
    }
}

TEST_F(ObstacleTest, AFlyCandyLeavesTheBlastAfterItItsStage)
{
    Play({"Snow3 R"});
    // Here the fly hit comes first and doesn't use up the turn of the blast: Snow3, Snow2, Snow.
    // The second bomb then has to wait for a rest.
    Strike(0, 0, ExplosionType::Fly);
    Strike(0, 0);
    EXPECT_EQ(TextOf(At(0, 0)), "Snow");
    Strike(0, 0);
    EXPECT_EQ(TextOf(At(0, 0)), "Snow");
    Rest();
    Strike(0, 0);
    EXPECT_EQ(At(0, 0), nullptr);
}

TEST_F(ObstacleTest, AColourBoxMindsOnlyItsColourBesideIt)
{
    auto level = LevelOf({"R R G G", "# # ColorBox3 R", "H B # R"}, {.goals = "ColorBox 1"});
    // Index 6 is cell (2, 1) with four columns.
    std::dynamic_pointer_cast<SpecialBlockTile>(level->tiles[6])->candyColor = CandyColor::Red;
    Play(level);
    // The greens go off directly above the box and leave it as it is; the reds to its right take a
    // stage.
    Tap(2, 0);
    Settle();
    EXPECT_EQ(TextOf(At(2, 1)), "ColorBox3");
    Tap(3, 2);
    Settle();
    EXPECT_EQ(TextOf(At(2, 1)), "ColorBox2");
    EXPECT_EQ(At<ColorBoxBlock>(2, 1)->candyColor, CandyColor::Red);
    // A direct hit works whatever the colour. Of the three hits in all, just the last one, which
    // removes the box, counts for the goal.
    Strike(2, 1);
    Rest();
    EXPECT_EQ(Counts(), "");
    Strike(2, 1);
    EXPECT_EQ(Counts(), "ColorBox 1");
    EXPECT_EQ(At(2, 1), nullptr);
}

TEST_F(ObstacleTest, AShakenCanOpensOnlyOnceItHasCalmedDown)
{
    Play({"Juice1 R"});
    Strike(0, 0);
    Run(0.3);
    // The can is still shaking, so this hit doesn't open it. It remains Juice1 at 0.6 seconds and
    // is Juice2 at 0.8, when a hit can break it.
    Strike(0, 0);
    Run(0.3);
    EXPECT_EQ(TextOf(At(0, 0)), "Juice1");
    Run(0.2);
    EXPECT_EQ(TextOf(At(0, 0)), "Juice2");
    Strike(0, 0);
    EXPECT_EQ(At(0, 0), nullptr);

    Play({"Juice1 R"}); // the next level begins with a whole can
    EXPECT_EQ(TextOf(At(0, 0)), "Juice1");
}

// --- Jewel boxes

TEST_F(ObstacleTest, AJewelBoxOpensAndClosesWithTheMovesAndCanOnlyBeHitWhileItIsOpen)
{
    PlayBeside("JewelBoxClose", {.goals = "Jewel 1"});
    // This move finds the box closed, so it opens it without collecting anything.
    Tap(1, 4);
    Tap(3, 4); // no group: this tap isn't a move
    Settle();
    EXPECT_EQ(Counts(), "");
    // Makes the next rest look like the one after a booster. If that rest switched the box, it
    // would be closed again for the last turn and no jewel would come.
    board->operaType = OperationType::Booster;
    Rest(); // a booster's blast doesn't open it
    TakeTurn();
    EXPECT_EQ(Counts(), "Jewel 1");
    EXPECT_FALSE(Is<Block>(At(0, 4)));
}

TEST_F(ObstacleTest, JewelsCountOnlyWhileAGoalAsksForThem)
{
    Play({"JewelBoxOpen JewelBoxOpen R"}, {.goals = "Jewel 1"});
    Strike(0, 0);
    // The first box has met the goal, so the second breaks as well but adds nothing.
    Strike(1, 0);
    EXPECT_EQ(Counts(), "Jewel 1");
    EXPECT_EQ(Shown(), (Rows{". . R"}));
}

} // namespace
} // namespace MatchGame::Tests
