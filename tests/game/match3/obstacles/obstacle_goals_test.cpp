/*
 * Follows what big obstacles and statues send to the goal bar, and when a goal gets its tick.
 * PlayWith builds a level with one big object, starts it, and then hands the goals to the bar, so
 * that hits made afterwards can be read from the bar's numbers and pictures.
 */
#include "game/match3/pieces/block.h"
#include "tests/game/match3/hud/hud_test.h"

namespace MatchGame::Tests {
namespace {

// An obstacle over the four cells at the upper left, and the goal bar above it
class ObstacleGoalsTest : public HudTest
{
protected:
    template<class Record> void PlayWith(const Rows& rows, const std::string& goals)
    {
        auto level = LevelOf(rows, {.goals = goals});
        auto record = std::make_shared<Record>();
        // Cells are numbered row by row, so with a width of 4 these are 0, 1, 4 and 5, a square of
        // two by two.
        record->tiles = {0, 1, level->width, level->width + 1};
        level->bigObjects.push_back(record);
        Play(level);
        hud->SetGoals(level->goals, 1, false, 0, {});
        Step();
    }
    void Strike(int x, int y, int times = 1)
    {
        // Fly hits aren't limited to one between rests, so four in a row open a box without any
        // settling.
        for (int i = 0; i < times; ++i)
            board->ExplodeTiles({.explosionType = ExplosionType::Fly, .tilesPos = {{x, y}}});
    }
};

TEST_F(ObstacleGoalsTest, PearlsAreTickedOffOnceNoBoxCanBringMore)
{
    PlayWith<PearlBoxData>({"PearlBox PearlBox R G", "PearlBox PearlBox B Y", "R G B MovableSnow"},
                           "PearlBox 1, MovableSnow 1");
    auto pearls = Goal(1);
    Strike(3, 2);
    Settle();
    Run(2);
    // The loose pearl brings the number from 1 to 0, but the box still holds five, which are added
    // once it breaks.
    EXPECT_EQ(Number(*pearls), "0");
    Strike(0, 0, 4);
    Settle();
    EXPECT_EQ(Number(*Goal(0)), "-");
    EXPECT_EQ(Number(*pearls), "5");
    // Index 6 on this board of four columns is cell (2, 1). The sweep collects the pearls wherever
    // they landed.
    for (int i = 0; i < 12; ++i) {
        if (Is<MovableBlock>(board->GetTile(i))) Strike(i % 4, i / 4);
    }
    Run(2);
    EXPECT_TRUE(IsShown(*pearls, "tickImage"));
}

TEST_F(ObstacleGoalsTest, AToyFliesToItsGoalAsItLooks)
{
    PlayWith<PlushtoyBoxData>({"PlushtoyBox PlushtoyBox", "PlushtoyBox PlushtoyBox"}, "PlushtoyBox 1");
    Strike(0, 0, 4);
    // The name is read before gravity runs, while the toy is still in the board's own object.
    std::string toy = board->multiTiles.at(0)->sprite->GetSprite()->name;
    board->ApplyGravity();
    Settle();
    ASSERT_EQ(board->goalUiElements.size(), 1u);
    auto traveller = board->goalUiElements[0];
    EXPECT_EQ(traveller->Get<UI::GoalUiElement>()->image->GetSprite()->name, toy);
    Run(2);
    EXPECT_FALSE(traveller);
    EXPECT_TRUE(IsShown(*Goal(0), "tickImage"));
}

TEST_F(ObstacleGoalsTest, OnlyTheLastStageOfAStatueFliesToItsGoal)
{
    Play({"Statue2 R G"}, {.goals = "Statue 1"});
    hud->SetGoals(board->level->goals, 1, false, 0, {});
    // The first hit turns Statue2 into Statue and sends nothing; the second removes it and sends
    // one traveller.
    for (size_t flying : {0, 1}) {
        Strike(0, 0);
        EXPECT_EQ(board->goalUiElements.size(), flying);
    }
}

} // namespace
} // namespace MatchGame::Tests
