#include "game/match3/obstacles/curtain.h"

#include "tests/game/match3/obstacles/obstacle_test.h"

namespace MatchGame::Tests {
namespace {

class CurtainTest : public ObstacleTest
{
protected:
    struct Wish
    {
        std::vector<int> cells;
        int count;
        int level = 1;
    };
    void PlayBehind(const std::vector<Wish>& curtains, const Rows& rows) // all of them ask for red
    {
        auto level = LevelOf(rows);
        for (auto& wish : curtains) {
            CurtainData& data = level->curtainDatas.emplace_back();
            data.curtainColor = CandyColor::Red;
            data.curtainIndex = wish.cells;
            data.curtainCollectCount = wish.count;
            data.curtainLevel = wish.level;
        }
        Play(level);
    }
    std::vector<int> StillWanted() const
    {
        std::vector<int> counts;
        for (auto& curtain : board->curtains) counts.push_back(curtain->remainCount);
        return counts;
    }
};

TEST_F(CurtainTest, TakesNoMoreThanItNeedsThenFreesItsCellsAndRollsUp)
{
    PlayBehind({{{0, 1}, 3}}, {"G+Curtain Y+Curtain", "R R", "R R", "R B"});
    Ref<Curtain> curtain = board->curtains.at(0);
    Tap(0, 1);
    EXPECT_EQ(curtain->fakeRemainCount, 0);
    EXPECT_EQ(curtain->remainCount, 3); // until they arrive
    EXPECT_TRUE(board->IsTileCoverCurtain(0));
    while (curtain->remainCount > 0) Step();
    EXPECT_FALSE(board->IsTileCoverCurtain(0));
    EXPECT_FALSE(board->IsCoveredTile(1));
    EXPECT_EQ(Shown()[0], "G Y");

    Run(0.75);
    curtain->ReduceCount(); // one too many changes nothing
    EXPECT_TRUE(curtain->Owner().IsActive());
    EXPECT_TRUE(board->GetFlag(Flag::StartFlyTile)); // what is behind it may still count
    Run(0.6);
    EXPECT_FALSE(curtain->Owner().IsActive());
    EXPECT_FALSE(board->GetFlag(Flag::StartFlyTile));
    Settle();
    EXPECT_EQ(Shown(), (Rows{". .", ". .", "G Y", "H B"}));
}

TEST_F(CurtainTest, CandiesGoToTheHighestLevelFirstAndSpecialsToNone)
{
    PlayBehind({{{0}, 2, 1}, {{1}, 1, 2}}, {"G+Curtain G+Curtain", "R R", "H F"});
    for (int x : {0, 1}) board->TargetAction(At(x, 2), false);
    EXPECT_EQ(board->curtains[1]->fakeRemainCount, 1);
    for (int x : {0, 1}) board->TargetActionWithoutAnim(At(x, 1));
    EXPECT_EQ(StillWanted(), (std::vector{1, 0}));
    EXPECT_EQ(Collected(CandyColor::Red), 0);
}

} // namespace
} // namespace MatchGame::Tests
