/*
 * Plays one-row boards and a small stack of groups on which obstacles give up items, and compares
 * what is collected with what the goals ask for. The obstacle cases hit cells with Strike or a tap
 * and read the collected counts as text. The goal bar cases first pass the level's goals to the
 * bar, then sample the number of its child objects over time to see items set off and arrive.
 */
#include "tests/game/match3/hud/hud_test.h"
#include "tests/game/match3/obstacles/obstacle_test.h"

namespace MatchGame::Tests {
namespace {

TEST_F(ObstacleTest, ACameraTakesAPhotoATurnUntilItsGoalHasThemAll)
{
    PlayBeside("Camera", {.goals = "Photo 2"});
    for (const char* counts : {"Photo 1", "Photo 2", "Photo 2"}) {
        TakeTurn(); // the third turn brings no photo, since no goal asks for more
        EXPECT_EQ(Counts(), counts);
        EXPECT_EQ(TextOf(At(0, 4)), "Camera");
    }

    // The goal of 9 is out of reach here, so it is the kind of blast that limits the count: two
    // bombs without a rest between them bring one photo, and the two fly hits bring one each, 1 +
    // 2 = 3.
    Play({"Camera R"}, {.goals = "Photo 9"});
    Run(2);
    Strike(0, 0);
    EXPECT_EQ(Heard(), std::vector<std::string>{"camera"});
    Strike(0, 0);
    EXPECT_EQ(Counts(), "Photo 1");
    Strike(0, 0, ExplosionType::Fly);
    Strike(0, 0, ExplosionType::Fly);
    EXPECT_EQ(Counts(), "Photo 3");
}

TEST_F(HudTest, PhotosBonesAndDogsFlyToTheirGoals)
{
    Play({"Camera BoneCans ToteBag R"}, {.goals = "Photo 2, Bone 2, Dog 2"});
    hud->SetGoals(board->level->goals, 1, false, 0, {});
    int before = hud->Owner().ChildCount();
    for (int x = 0; x < 3; ++x) board->ExplodeTiles({.tilesPos = {{x, 0}}});
    Run(0.15);
    EXPECT_EQ(hud->Owner().ChildCount(), before);
    Run(0.1);
    EXPECT_EQ(hud->Owner().ChildCount(), before + 2); // the photo is being developed
    Run(0.3);
    EXPECT_EQ(hud->Owner().ChildCount(), before + 3);
    // By now about three seconds have passed and all three travellers are gone, so each goal has
    // dropped from 2 to 1.
    Run(2.5);
    EXPECT_EQ(hud->Owner().ChildCount(), before);
    for (int i = 0; i < 3; ++i) EXPECT_EQ(Number(*Goal(i)), "1");

    board->ExplodeTiles({.tilesPos = {{2, 0}}});
    Run(0.3);
    Play({"R"}); // a new level begins without the old one's photos
    Step();
    EXPECT_EQ(hud->Owner().ChildCount(), before);
}

TEST_F(HudTest, AJewelFliesToItsGoal)
{
    Play({"JewelBoxOpen R"}, {.goals = "Jewel 2"});
    hud->SetGoals(board->level->goals, 1, false, 0, {});
    board->ExplodeTiles({.tilesPos = {{0, 0}}});
    EXPECT_EQ(board->goalUiElements.size(), 1u);
    Run(2);
    EXPECT_EQ(Number(*Goal(0)), "1");
}

TEST_F(ObstacleTest, BagsAndCansLeaveWithTheLastItemThatIsAskedFor)
{
    struct Case
    {
        std::string obstacle, item;
        std::vector<std::string> sounds;
    };
    for (const Case& c : {Case{"ToteBag", "Dog", {}}, Case{"BoneCans", "Bone", {"tin-rings"}}}) {
        // Two items are collected by bombs at x = 0 and x = 1. The third takes away all three
        // obstacles, even the one at x = 3 that was never hit.
        Play({c.obstacle + " " + c.obstacle + " R " + c.obstacle}, {.goals = c.item + " 3"});
        Strike(0, 0);
        EXPECT_EQ(Heard(), c.sounds);
        Strike(0, 0);
        Strike(1, 0);
        EXPECT_EQ(Counts(), c.item + " 2");
        EXPECT_EQ(Count(c.obstacle), 3);
        Strike(0, 0, ExplosionType::Fly);
        EXPECT_EQ(Counts(), c.item + " 3");
        EXPECT_EQ(Shown(), Rows{". . R ."});
        EXPECT_TRUE(board->needToteBagBlockGoalPos.empty());
        EXPECT_TRUE(board->needBoneCansGoalPos.empty());

        // With no goal for the item, a hit collects nothing and leaves the obstacle standing.
        Play({c.obstacle + " R"}, {.goals = "Red 3"});
        Strike(0, 0);
        EXPECT_EQ(Counts(), "");
        EXPECT_EQ(Count(c.obstacle), 1);
    }
}

} // namespace
} // namespace MatchGame::Tests
