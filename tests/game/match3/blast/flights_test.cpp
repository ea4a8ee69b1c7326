/*
 * Checks what flies over the board: butterflies on their way to a target, and candies sent to a
 * curtain. The first half fires butterflies and stops the clock at set moments to see where they
 * are and what has burst. The second half asks flyTargets and flights for their choice without a
 * flight, which lets one board be asked again and again. Choices are partly random, so those tests
 * run over many seeds and compare the set of results.
 */
#include <set>

#include "engine/core/random.h"
#include "game/match3/blast/fly_movement.h"
#include "game/match3/obstacles/curtain.h"
#include "tests/game/match3/blast/blast_test.h"

namespace MatchGame::Tests {
namespace {

class ButterfliesTest : public BlastTest
{
protected:
    // The cells over which butterflies fly
    std::vector<Cell> Butterflies() const
    {
        std::vector<Cell> cells;
        // Inactive children are butterflies waiting in the pool. For the others the cell whose
        // centre is nearest is taken, and of two at the same distance the one with the lower
        // index.
        for (Object* flyer : board->fxPool->flyMovementPool->Owner().Children()) {
            if (!flyer->IsActive()) continue;
            int nearest = 0;
            for (int i = 0; i < static_cast<int>(board->tiles.size()); ++i) {
                auto way = [&](int index) { return distance(Vec2(flyer->Position()), board->tilePositions[index]); };
                if (way(i) < way(nearest)) nearest = i;
            }
            cells.push_back(board->CellAt(nearest));
        }
        return cells;
    }
};

constexpr double toTheLanding = 0.35 + 1.1; // s; melting and the flight

TEST_F(ButterfliesTest, TwoOfThemSendThreeWhereTheyAreNeeded)
{
    std::set<int> thirds;
    for (int seed = 0; seed < 12; ++seed) {
        Random::Seed(seed);
        Rows rows(7, "R G B Y P O R");
        for (int y = 1; y < 7; y += 2) rows[y] = "O P Y B G R O";
        rows[0] = "F F B Y P O R";
        // The ice lies far from the two butterflies, so their own burst cannot touch it. It has
        // two layers and is the sole goal, which must draw two of the three.
        rows[3] = "O P Y B+Ice2 G R O";
        Play(rows, {.goals = "Ice 9"});
        Tap(0, 0);
        // At this moment the butterflies have arrived but are still active, so their places are
        // their targets.
        Run(toTheLanding);
        // That is (0, 0) and (1, 0) with (2, 0), (0, 1) and (1, 1) around them.
        EXPECT_EQ(CountHoles(), 5) << "both, and what lay beside them";
        auto aims = Butterflies();
        EXPECT_EQ(std::erase(aims, Cell(3, 3)), 2u) << "as many as it has layers";
        ASSERT_EQ(aims.size(), 1u);
        EXPECT_NE(At(aims[0].x, aims[0].y), nullptr);
        thirds.insert(aims[0].x + aims[0].y * 7);
        Settle();
        EXPECT_TRUE(Butterflies().empty());
        EXPECT_EQ(CellAt(3, 3).elementType, ElementType::None) << "each of the two has taken a layer";
    }
    // The third has no goal to serve and picks at random; twelve seeds must give at least seven
    // different cells.
    EXPECT_GT(thirds.size(), 6u);
}

TEST_F(ButterfliesTest, OneBurstsACrossAndFliesToAGoal)
{
    Play({"R G Y", "P F O", "B G R", "P Y+Ice G"}, {.goals = "Ice 1"});
    Tap(1, 1);
    // Read right after the tap: the cross is already empty, but the Y over the ice waits for the
    // landing.
    EXPECT_EQ(Shown(), (Rows{"R . Y", ". . .", "B . R", "P Y G"}));
    Settle();
    EXPECT_EQ(Collected(ElementType::Ice), 1);
}

TEST_F(ButterfliesTest, WhatTheySitOnBreaksWhenTheyLeave)
{
    // In both rows the ice lies under the tapped piece, while the goal draws the butterfly to the
    // snow. So the ice has to break at the start and not at the landing.
    for (std::string specials : {"F+Ice Y", "H+Ice F"}) {
        Play({specials + " Snow"}, {.goals = "Snow 1"});
        Tap(0, 0);
        Settle();
        EXPECT_EQ(Collected(ElementType::Ice), 1) << specials;
    }
}

TEST_F(ButterfliesTest, ItTurnsWhenSomebodyElseEmptiesItsCell)
{
    Play({"F P G Y P R Y", "G Y P Y B P O"}, {.goals = "Red 1"});
    Tap(0, 0);
    Run(0.6);
    // This is the one red piece on the board and thus the target. The butterfly is in the air and
    // has to look for another.
    Blast({5, 0});
    EXPECT_EQ(board->GetFlagCount(Flag::FlyCandyFlying), 1);
    Run(0.8);
    EXPECT_EQ(board->GetFlagCount(Flag::FlyCandyFlying), 1) << "a full flight from where it turned";
    int before = Count(".");
    Settle();
    // It takes exactly one more piece where it lands in the end. Without refills the holes add up.
    EXPECT_EQ(Count("."), before + 1);
}

TEST_F(ButterfliesTest, WithoutAPlaceToLandTheBoardSettles)
{
    Play({"F+Curtain G+Curtain"});
    blasts.specials.FireAlone(At(0, 0));
    // The other piece is behind a curtain, so no flight begins. A flag raised here would never be
    // lowered, and Settle would wait in vain.
    EXPECT_FALSE(board->GetFlag(Flag::FlyCandyFlying));
    Settle();
    EXPECT_EQ(Shown(), (Rows{". G"}));
}

TEST_F(ButterfliesTest, OneThatCarriesASpecialFliesWhereThatDoesMost)
{
    struct Case
    {
        std::string load;
    };
    for (const Case& c : {Case{"H"}, Case{"W"}}) {
        SCOPED_TRACE(c.load);
        Play({"R G B Y P", "O P+Ice Y+Ice B+Ice G", "R P Y B G", c.load + " F B Y P", "O P Y B G"}, {.goals = "Ice 5"});
        Tap(0, 3);
        Run(toTheLanding + 0.3);
        // A plain butterfly would take one ice at its landing. The rocket or the bomb it carries
        // must reach all three in row 1, so it has to pick a cell from which that works.
        EXPECT_EQ(Collected(ElementType::Ice), 3);
        Settle();
    }
}

// --- What is worth landing on

TEST_F(BlastTest, ButterfliesChooseWhatServesAnOpenGoal)
{
    struct Case
    {
        const char *row, *goals;
        std::vector<int> choices; // the columns that may be chosen
    };
    // Without a goal any free piece will do; with one, just those that serve it. Curtains, holes
    // and bare gold are left out. An empty cell is taken if there is no piece to choose, as in ".
    // G+Curtain #", and if there is nothing at all the answer has a negative column.
    for (const Case& c :
         {Case{"R G Snow Y", "", {0, 1, 2, 3}}, Case{"R G Snow Y", "Snow 1", {2}}, Case{"R G R Y", "Red 5", {0, 2}},
          Case{"R G+Ice Y+Vine P", "Ice 1, Vine 1", {1, 2}}, Case{"R . G+Curtain #", "", {0}},
          Case{". G+Curtain #", "", {0}}, Case{"Gold+Vine Coin R G", "Coin", {1}},
          Case{"JewelBoxClose JewelBoxOpen R", "Jewel 1", {1}}, Case{"G+Curtain # Gold", "", {}}}) {
        SCOPED_TRACE(std::string(c.row) + " for " + c.goals);
        std::set<int> chosen;
        for (int i = 0; i < 40; ++i) {
            Random::Seed(i);
            // The board is laid once and then asked forty times. No butterfly is in the air, so
            // earlier answers do not use up a target.
            if (i == 0) Play({c.row}, {.goals = c.goals});
            Cell cell = blasts.flyTargets.FindBestFlyingDst(false);
            if (cell.x >= 0) chosen.insert(cell.x);
        }
        EXPECT_EQ(std::vector<int>(chosen.begin(), chosen.end()), c.choices);
    }
}

TEST_F(BlastTest, NoMoreButterfliesAreSentThanACellTakes)
{
    Play({"R G+Ice3 Y Snow"}, {.goals = "Ice 9"});
    // While this flag is up, targets already given out count as taken. So Ice3 is chosen three
    // times, and the fourth butterfly goes elsewhere.
    Busy flying = board->Hold(Flag::FlyCandyFlying);
    std::vector<int> columns;
    for (int i = 0; i < 4; ++i) columns.push_back(blasts.flyTargets.FindBestFlyingDst(false).x);
    EXPECT_EQ(std::ranges::count(columns, 1), 3);
    EXPECT_NE(columns.back(), 1);
    flying.End();
    EXPECT_EQ(blasts.flyTargets.FindBestFlyingDst(false).x, 1) << "all have landed";
}

// --- Candies on their way to a curtain

TEST_F(BlastTest, CurtainsAreSentWhatTheyNeed)
{
    auto level = LevelOf({"R R R R R", "G+Curtain Y+Curtain P B O", "G+Curtain Y+Curtain P B O"});
    for (int i = 0; i < 2; ++i) {
        CurtainData& curtain = level->curtainDatas.emplace_back();
        // Curtain i covers column i in rows 1 and 2: with a width of five, cells 5 and 10, or 6
        // and 11.
        curtain.curtainIndex = {5 + i, 10 + i};
        curtain.curtainColor = CandyColor::Red;
        curtain.curtainCollectCount = 2;
        curtain.curtainLevel = 1 + i;
    }
    Play(level);
    // Both curtains want red, and the one with the higher level is served first. The P in (2, 1)
    // suits neither.
    EXPECT_EQ(blasts.flights.GetTargetCurtain(At(0, 0)), board->curtains[1]);
    EXPECT_FALSE(blasts.flights.GetTargetCurtain(At(2, 1)));
    Blast({0, 0});
    Blast({1, 0});
    EXPECT_EQ(board->curtains[1]->remainCount, 2) << "they are still on their way";
    // Two candies are under way to the first choice, which needs two. They count as promised
    // though its remainCount has not changed, so the third goes to the other curtain.
    EXPECT_EQ(blasts.flights.GetTargetCurtain(At(2, 0)), board->curtains[0]);
    Run(1.5);
    EXPECT_EQ(board->curtains[1]->remainCount, 0);
    EXPECT_EQ(Collected(CandyColor::Red), 2);
}

} // namespace
} // namespace MatchGame::Tests
