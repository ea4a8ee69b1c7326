/*
 * Checks things that grow over the board: cotton, monsters, lawn, clouds, changeable candies,
 * floor and clay walls. Growth is started by a hit, by a direct call on the board, or by EndMove,
 * which allows it and then lets the board rest. Since pieces arrive some time after they are sent,
 * many cases read layers or cells at set moments. Several also check that flags and permissions
 * are reset once the growth is over.
 */
#include <algorithm>

#include "engine/core/clock.h"
#include "game/match3/pieces/candy.h"
#include "game/match3/pieces/surface.h"
#include "tests/game/match3/obstacles/obstacle_test.h"

namespace MatchGame::Tests {
namespace {

// Builds rows of bare cells: Empty(3, 2) gives two rows of ". . .". The parentheses in
// Rows(height, row) matter, since they ask for that many copies of the row.
Rows Empty(int width, int height)
{
    std::string row;
    for (int x = 0; x < width; ++x) row += x > 0 ? " ." : ".";
    return Rows(height, row);
}

class SpreadingTest : public ObstacleTest
{
protected:
    // A layer has a slot for each cell, and empty slots test as false, so this counts the pieces
    // that lie there now.
    int CountLayer(const Board::Layer& layer) const
    {
        return static_cast<int>(std::ranges::count_if(layer, [](auto& piece) { return static_cast<bool>(piece); }));
    }
    // Both permissions are set by hand before the rest, because the rest is what uses them.
    void EndMove()
    {
        board->CanExpendCloud = board->CanChangeChangeableCandy = true;
        Rest();
    }
};

// --- Obstacles that spread over an area

TEST_F(SpreadingTest, CottonOfACushionSettlesAroundItNearestFirst)
{
    struct Case
    {
        Cell cushion;
        // The number of cotton pieces seen at 0.64, 0.72 and 0.8 seconds. In the middle the cotton
        // ends up covering 3 x 3 = 9 cells; in the corner 2 x 2 = 4 are on the board, and all are
        // there at the first look.
        int at060, at068, at076;
    };
    for (Case c : {Case{{4, 4}, 4, 8, 9}, Case{{0, 0}, 4, 4, 4}}) {
        auto rows = Empty(9, 9);
        Play(rows, {.goals = "Cotton 1, Cushion2 1"});
        board->OnCreateTile(board->tilePool->cushion2Pool->Take<Tile>(Vec3(0)), c.cushion.x, c.cushion.y);
        double start = Clock::RealNow();
        // Times are measured from the start, so that a run which takes slightly too long shortens
        // the next one instead of shifting all later checks.
        auto runTo = [&](double after) { Run(start + after - Clock::RealNow()); };
        Strike(c.cushion.x, c.cushion.y);
        // The cell is free at once, but the cushion is counted only between 0.48 and 0.56 seconds,
        // and the cotton comes after that.
        EXPECT_EQ(At(c.cushion.x, c.cushion.y), nullptr);
        runTo(0.48);
        EXPECT_EQ(Collected(MovableBlockType::Cushion2), 0);
        runTo(0.56);
        EXPECT_EQ(Collected(MovableBlockType::Cushion2), 1);
        EXPECT_EQ(CountLayer(board->cotton), 0);
        runTo(0.64);
        EXPECT_EQ(CountLayer(board->cotton), c.at060);
        runTo(0.72);
        EXPECT_EQ(CountLayer(board->cotton), c.at068);
        runTo(0.8);
        EXPECT_EQ(CountLayer(board->cotton), c.at076);
        EXPECT_FALSE(board->GetFlag(Flag::StartFlyTile));
    }
}

TEST_F(SpreadingTest, MonstersCoverWhatIsFreeAroundAnAreaInThreeWaves)
{
    auto rows = Empty(9, 9);
    rows[3] = ". . .+Vine Unbreakable . . . . ."; // a corner and an edge cell
    Play(rows, {.goals = "Monster 1"});
    // The area grows by one cell on each side, to x from 2 to 5 and y from 3 to 6, which is 16
    // cells.
    Area area = board->AreaAround({3, 4}, {4, 5});
    EXPECT_EQ(area.startX, 2);
    EXPECT_EQ(area.endY, 6);
    board->CreateMonster(area);
    std::vector<int> waves;
    for (double wait : {0.95, 0.1, 0.1, 0.1}) {
        Run(wait);
        waves.push_back(CountLayer(board->monsters));
    }
    // First come the 4 inner cells, then 7 of the 8 edge cells, then 3 of the 4 corners: 4, 11,
    // 14. The unbreakable block and the vine keep the missing two free.
    EXPECT_EQ(waves, (std::vector{0, 4, 11, 14}));
    EXPECT_EQ(CellAt(2, 3).coverType, CoverType::Vine);
}

TEST_F(SpreadingTest, LawnGrowsOnBareCellsAndThickensWhatIsThere)
{
    Play({". .+Lawn .+Ice"}, {.goals = "Lawn 1"});
    // The numbers are cell indices, and repeats add up. Cell 0 is named four times and still ends
    // at Lawn2, cell 1 goes from Lawn to Lawn2, and the ice in cell 2 isn't replaced.
    board->CreateLawn({0, 0, 2, 0, 1, 0});
    Run(1.1);
    EXPECT_EQ(CellAt(0, 0).elementType, ElementType::Lawn2);
    EXPECT_EQ(CellAt(1, 0).elementType, ElementType::Lawn2);
    EXPECT_EQ(CellAt(2, 0).elementType, ElementType::Ice);
    EXPECT_EQ(CountLayer(board->lawn), 0);
}

// --- Clouds

TEST_F(SpreadingTest, ACloudGrowsToItsLeftAfterAMoveThatDestroyedNone)
{
    Play({"R G R", "G Cloud G", "R G R"});
    EndMove();
    Run(1);
    EXPECT_EQ(Shown(), (Rows{"R G R", "Cloud Cloud G", "R G R"}));
    // Growing uses up the permission, so a cloud grows once for each time it is set.
    EXPECT_FALSE(board->CanExpendCloud);

    // With the permission set again, breaking one of the two clouds keeps the other from growing
    // in that rest.
    board->CanExpendCloud = true;
    Strike(0, 1);
    Rest();
    EXPECT_EQ(Count("Cloud"), 1);
}

TEST_F(SpreadingTest, ACloudMakerTakesNoHarmAndSendsCloudsOnlyWhereItsCellSays)
{
    auto level = LevelOf({"R G R", "G CloudCreater G+Vine", "R G R"});
    // The maker in play reads its direction from this record, so changing it later steers the same
    // maker without a new level.
    auto& maker = *std::dynamic_pointer_cast<SpecialBlockTile>(level->tiles[4]);
    maker.CloudCreaterDirection = static_cast<int>(CloudCreaterDirectionType::Right);
    Play(level);
    Strike(1, 1);
    EndMove();
    Run(1.5);
    EXPECT_EQ(Count("Cloud"), 0); // no cloud comes, since a vine holds the candy
    // Nothing grew, so the permission wasn't used up.
    EXPECT_TRUE(board->CanExpendCloud);

    maker.CloudCreaterDirection = static_cast<int>(CloudCreaterDirectionType::Down);
    EndMove();
    Run(1.5);
    EXPECT_EQ(Shown(), (Rows{"R G R", "G CloudCreater G", "R Cloud R"}));
}

TEST_F(SpreadingTest, NoCloudComesWhereTheCandyHasGone)
{
    Play({"R Cloud #"});
    board->CanExpendCloud = true;
    board->ExpandCloud();
    EXPECT_TRUE(board->GetFlag(Flag::ExpandCloud));
    // The candy is taken away while the cloud is on its way. The cloud must then give up its cell
    // and still release the flag, or the board would go on waiting.
    board->TakeOff(At(0, 0));
    Run(1);
    EXPECT_EQ(Shown(), (Rows{". Cloud #"}));
    EXPECT_FALSE(board->GetFlag(Flag::ExpandCloud));
}

TEST_F(SpreadingTest, ChangeableCandiesTakeAnotherColourOnceAMove)
{
    Play({"~ #", "# ~"});
    Rows before = Shown();
    // The gift has to survive the change of colour.
    At<Candy>(0, 0)->InitHolidayGift(HolidayGiftType::Frenzy);
    board->CanChangeChangeableCandy = true;
    board->ChangeChangeableCandy();
    EXPECT_EQ(At<Candy>(0, 0)->holidyGift(), HolidayGiftType::Frenzy);
    Rows after = Shown();
    EXPECT_NE(after[0], before[0]);
    EXPECT_NE(after[1], before[1]);
    // The first call used up the permission, so this one changes nothing.
    board->ChangeChangeableCandy();
    EXPECT_EQ(Shown(), after);
}

// --- Floors and lotion

TEST_F(SpreadingTest, FloorCountsAtOnceAndJoinsItsNeighboursOnceItLies)
{
    Play({".+Floor . ."}, {.goals = "Floor 3"});
    auto right = [this](int x) { return As<Floor>(board->floor[x])->pieces->rightTopObj->Owner().IsActive(); };
    EXPECT_TRUE(right(0)); // the floor's right end is shown here
    board->ExtendFloor(1);
    board->ExtendFloor(1);
    // The count is there before any time has passed, while the shown ends change only after the
    // new floor has come to lie.
    EXPECT_EQ(Collected(ElementType::Floor), 2);
    EXPECT_TRUE(right(0));
    Run(0.35);
    EXPECT_FALSE(right(0));
    EXPECT_TRUE(right(1));
}

// A rocket takes floor along its way, and specials that combine lay it under each other.
TEST_F(SpreadingTest, FloorLeavesWhatLiesThereAndComesWithALaterBlast)
{
    struct Case
    {
        const char* row;
        ElementType element;
        int count;
    };
    for (Case c : {Case{"H+Floor R+Ice3", ElementType::Ice, 3}, Case{"W+Floor W+Ice3", ElementType::Ice, 3},
                   Case{"W+Floor W+Cotton", ElementType::Cotton, 1}}) {
        SCOPED_TRACE(c.row);
        Play({c.row}, {.goals = "Floor 2", .refills = true});
        Tap(0, 0);
        // Runs one blast more than there are layers, four for Ice3 and two for cotton, so that the
        // floor can still come once the cell is bare.
        for (int blasts = 0; blasts <= c.count; ++blasts) {
            Settle();
            board->ExplodeTiles({.explosionType = ExplosionType::Bomb, .tilesPos = {{1, 0}}, .floorAffect = true});
            board->ApplyGravity();
        }
        EXPECT_EQ(Collected(c.element), c.count);
        EXPECT_EQ(Collected(ElementType::Floor), 2);
    }
}

TEST_F(SpreadingTest, AClayWallGetsANewTop)
{
    Play({"R+Adobe", "G+Adobe", "B+Adobe"});
    auto picture = [this](int y) { return board->adobes[y]->mainSprite->GetSprite()->name; };
    EXPECT_EQ(picture(1), "CandyGame/Adobe2");
    Strike(0, 0);
    // With the piece above it gone, the middle piece changes from Adobe2 to the picture of a top,
    // while the lowest keeps its own.
    EXPECT_EQ(picture(1), "CandyGame/Adobe3");
    EXPECT_EQ(picture(2), "CandyGame/Adobe1");
}

} // namespace
} // namespace MatchGame::Tests
