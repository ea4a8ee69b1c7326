/*
 * Curtains cover cells until they have taken enough candies, which all of these ask for in red. A
 * curtain keeps two counts: fakeRemainCount drops as soon as a candy is on its way, and
 * remainCount when it arrives. The tests tap or send candies, then check both counts, the cells
 * behind, the moves and the goals.
 */
#include "game/match3/obstacles/curtain.h"

#include "tests/game/match3/hud/hud_test.h"
#include "tests/game/match3/obstacles/obstacle_test.h"

namespace MatchGame::Tests {
namespace {

struct CurtainWish
{
    std::vector<int> cells;
    int count;
    int level = 1;
};

// A level with these curtains, which all ask for red
std::shared_ptr<CandyLevel> Behind(const std::vector<CurtainWish>& curtains, const Rows& rows,
                                   const LevelWishes& wishes = {})
{
    auto level = LevelOf(rows, wishes);
    for (auto& wish : curtains) {
        CurtainData& data = level->curtainDatas.emplace_back();
        data.curtainColor = CandyColor::Red;
        data.curtainIndex = wish.cells;
        data.curtainCollectCount = wish.count;
        data.curtainLevel = wish.level;
    }
    return level;
}

class CurtainTest : public ObstacleTest
{
protected:
    // Gives the candies that have yet to arrive at each curtain, in the order of the level's list.
    std::vector<int> StillWanted() const
    {
        std::vector<int> counts;
        for (auto& curtain : board->curtains) counts.push_back(curtain->remainCount);
        return counts;
    }
};

TEST_F(CurtainTest, TakesNoMoreThanItNeedsThenFreesItsCellsAndRollsUp)
{
    Play(Behind({{{0, 1}, 3}}, {"G+Curtain Y+Curtain", "R R", "R R", "R B"}));
    Ref<Curtain> curtain = board->curtains.at(0);
    // The group has five reds and the curtain takes only three of them.
    Tap(0, 1);
    EXPECT_EQ(curtain->fakeRemainCount, 0);
    EXPECT_EQ(curtain->remainCount, 3); // the candies are still flying to it
    EXPECT_TRUE(board->IsTileCoverCurtain(0));
    while (curtain->remainCount > 0) Step();
    EXPECT_FALSE(board->IsTileCoverCurtain(0));
    EXPECT_FALSE(board->IsCoveredTile(1));
    EXPECT_EQ(Shown()[0], "G Y");

    // The cells are free already, but the curtain is still rolling up after 0.75 s and has gone by
    // 1.35 s.
    Run(0.75);
    curtain->ReduceCount(); // one too many changes nothing
    EXPECT_TRUE(curtain->Owner().IsActive());
    // Keeps the level from ending, since what is behind may still count.
    EXPECT_TRUE(board->GetFlag(Flag::StartFlyTile));
    Run(0.6);
    EXPECT_FALSE(curtain->Owner().IsActive());
    EXPECT_FALSE(board->GetFlag(Flag::StartFlyTile));
    Settle();
    // The tapped group of five has left an H, which falls to the bottom with G above it.
    EXPECT_EQ(Shown(), (Rows{". .", ". .", "G Y", "H B"}));
}

TEST_F(CurtainTest, CandiesGoToTheHighestLevelFirstAndSpecialsToNone)
{
    Play(Behind({{{0}, 2, 1}, {{1}, 1, 2}}, {"G+Curtain G+Curtain", "R R", "H F"}));
    // H and F are sent first and leave the second curtain's count at 1.
    for (int x : {0, 1}) board->TargetAction(At(x, 2), false);
    EXPECT_EQ(board->curtains[1]->fakeRemainCount, 1);
    for (int x : {0, 1}) board->TargetActionWithoutAnim(At(x, 1));
    // The first red goes to the curtain of level 2, from 1 to 0, and the next to that of level 1,
    // from 2 to 1. Neither counts as collected on the board.
    EXPECT_EQ(StillWanted(), (std::vector{1, 0}));
    EXPECT_EQ(Collected(CandyColor::Red), 0);
}

TEST_F(CurtainTest, NobodyTapsWhatItHides)
{
    Play(Behind({{{0}, 1}}, {"H+Curtain R", "G Y"}));
    int moves = board->currentLimit;
    Tap(0, 0);
    Settle();
    EXPECT_EQ(Shown(), (Rows{"H R", "G Y"}));
    // A tap on a covered piece costs no move either.
    EXPECT_EQ(board->currentLimit, moves);
}

TEST_F(CurtainTest, ARocketThatItSavesFromItsOwnBlastFiresLater)
{
    Play(Behind({{{0}, 1}}, {"H+Curtain W", "G Y"}));
    Tap(1, 0); // they combine
    Settle();
    EXPECT_EQ(Shown(), (Rows{"H .", ". ."}));
    // The rocket must be fully visible again after the combination, since it stays on the board.
    EXPECT_EQ(At(0, 0)->mainSprite->Tint().a, 1);
    // The curtain wants one candy, so this opens it and lets the rocket fall to the lower row.
    board->curtains[0]->ReduceCount();
    Run(2); // it has fallen
    int moves = board->currentLimit;
    Tap(0, 1);
    Settle();
    EXPECT_EQ(Shown(), (Rows{". .", ". ."}));
    EXPECT_EQ(board->currentLimit, moves - 1);
}

TEST_F(HudTest, CandiesThatACurtainTakesCountOnTheGoalBar)
{
    auto level = Behind({{{0}, 2}}, {"G+Curtain Y", "R R"}, {.goals = "Red 5"});
    Play(level);
    hud->SetGoals(level->goals, 1, false, 0, {});
    Tap(0, 1);
    Run(1);
    // Both reds go to the curtain, yet the bar goes from 5 to 3.
    EXPECT_EQ(Number(*Goal(0)), "3");
}

} // namespace
} // namespace MatchGame::Tests
