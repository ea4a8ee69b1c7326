/*
 * Checks how a level is built and taken down: where pieces and layers end up, that a second level
 * starts afresh, that delayed calls end with the scene, and how a pool fills. The number of pieces
 * out of the pool, from `PiecesOut`, shows whether an old level has given its own back.
 */
#include "game/match3/obstacles/curtain.h"
#include "tests/game/match3/board_test.h"

namespace MatchGame::Tests {

class BuildingTest : public BoardTest
{
protected:
    int PiecesOut() const
    {
        int out = 0;
        for (auto* piece : board->tilePool->Owner().GetAllBelow<PooledObject>()) out += piece->IsOut();
        return out;
    }
};

TEST_F(BuildingTest, PiecesStandInTheirCellsAndTheLayersKnowTheirs)
{
    Play({"R Snow2 .", "H+Ice2 G+Vine #", "Vase+Lawn Gold Coin"});
    EXPECT_EQ(Shown(), (Rows{"R Snow2 .", "H G #", "Vase Gold Coin"}));
    // The middle of the board lies at y = -2.2 and a row is 1.22 high, so the last of three rows
    // is one row below the middle.
    EXPECT_LT(distance(At(0, 2)->Owner().Position(), Vec3(-1.28f, -2.2f - 1.22f, 0)), 1e-5f);
    ASSERT_TRUE(board->ices2[3]);
    EXPECT_EQ(board->ices2[3]->mainSprite->Owner().Position(), board->PositionOf(3));
    EXPECT_FALSE(board->ices[3]);
    EXPECT_TRUE(board->vines[4]);
    EXPECT_TRUE(board->lawn[6]);
    EXPECT_TRUE(board->IsEmpty(2, 1));
}

TEST_F(BuildingTest, ANewLevelLeavesNothingOfTheLastOne)
{
    Play({"R G+Vine", "B Y+Ice"});
    int before = PiecesOut();
    board->needCheckFinish = board->CanExpendCloud = true;
    board->currentFailTimes = 2;
    Busy blasting = board->Unsettled(Flag::StripedBombExplode);
    Play({"R G+Vine", "B Y+Ice"});
    EXPECT_EQ(PiecesOut(), before);
    EXPECT_FALSE(board->needCheckFinish || board->CanExpendCloud || board->currentFailTimes);
    EXPECT_FALSE(board->GetFlag(Flag::StripedBombExplode));
    // `blasting` outlives the level it was made for; ending it now must leave the new level's
    // flags alone.
    blasting.End();
    EXPECT_FALSE(board->GetFlag(Flag::MatchCandy)) << "it was the last level's";
    Play({"P"});
    EXPECT_EQ(Shown(), Rows{"P"});
    EXPECT_LT(PiecesOut(), before);
}

TEST_F(BuildingTest, WhatIsStillToComeEndsWithTheScene)
{
    Play({"R G"});
    int came = 0;
    // Bound to the test, which outlives the board, so only the end of the scene can hold back the
    // second call.
    auto count = Bind(this, [&came] { ++came; });
    board->DelayAction(0, count);
    Step(2);
    EXPECT_EQ(came, 1);
    board->DelayAction(0, count);
    board->Owner().Destroy(); // its memory lasts until the frame is over
    Step(2);
    EXPECT_EQ(came, 1);
}

TEST_F(BuildingTest, APoolBeginsWithHalfOfItsSizeAndKeepsEachCopyOnce)
{
    auto home = Object::Build("pool");
    auto pool = home->Add<ObjectPool>();
    pool->source = "GameMain/Resources/Prefabs/Board/Pieces/coin";
    pool->initialSize = 7;
    Object::Wake(std::move(home));
    Step();
    EXPECT_EQ(pool->IdleCount(), 3);
    Object& coin = pool->GetObject();
    EXPECT_EQ(pool->IdleCount(), 2);
    // The second return of the same coin must change nothing: 2 + 1 is 3, not 4.
    for (int i = 0; i < 2; ++i) pool->ReturnObject(coin);
    EXPECT_EQ(pool->IdleCount(), 3);
}

TEST_F(BuildingTest, ACurtainHangsOverItsCellsWhateverTheFileSaysOfItsSize)
{
    auto level = LevelOf(Rows(8, "R Y G B R Y G B"));
    CurtainData& data = level->curtainDatas.emplace_back();
    for (int index : {9, 10, 11, 12, 17, 18, 19, 20}) data.curtainIndex.push_back(index);
    data.width = 7;
    Play(level);
    // On a board 8 wide the indices cover columns 1 to 4 of rows 1 and 2, so the width is 4, not
    // the 7 given.
    EXPECT_EQ(level->curtainDatas[0].width, 4);
    EXPECT_EQ(level->curtainDatas[0].height, 2);
    // The curtain's middle is at column 2.5 and row 1.5, the board's at 3.5 for both. One column
    // to the left gives x = -1.28, and two rows up give y = -2.2 + 2 * 1.22 = 0.24.
    Vec3 at = board->curtains.at(0)->Owner().Position();
    EXPECT_FLOAT_EQ(at.x, -1.28f);
    EXPECT_NEAR(at.y, 0.24f, 1e-5);
}

} // namespace MatchGame::Tests
