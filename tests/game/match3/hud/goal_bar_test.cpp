/*
 * The goal bar shows what is still to be collected, and most tests feed it by writing amounts into
 * the board's game state and calling UpdateGoals. The elements keep their old look until that
 * call. One test plays a real move, to see that pieces flying to the bar are counted on arrival
 * and not when they leave the board.
 */
#include "tests/game/match3/hud/hud_test.h"

namespace MatchGame::Tests {

using GoalBarTest = HudTest;

TEST_F(GoalBarTest, CountsDownToATick)
{
    ShowGoals("Red 3, Snow 2");
    auto reds = Goal(0);
    EXPECT_EQ(Number(*reds), "3");
    board->gameState.collectedCandies[CandyColor::Red] = 2;
    hud->UpdateGoals(board->gameState);
    EXPECT_EQ(Number(*reds), "1");
    EXPECT_FALSE(IsShown(*reds, "tickImage"));

    // The state holds totals, so this means 7 of 3. What remains stops at 0, which brings the
    // tick, and the sum over all goals is just the 2 of the snow.
    board->gameState.collectedCandies[CandyColor::Red] = 7;
    hud->UpdateGoals(board->gameState);
    EXPECT_EQ(Number(*reds), "-");
    EXPECT_TRUE(IsShown(*reds, "tickImage"));
    EXPECT_EQ(reds->GetRemainAmount(), 0);
    EXPECT_EQ(Number(*Goal(1)), "2");
    EXPECT_EQ(hud->goalUi->GetAllSurplusAmount(), 2);
    // Of the two updates only the one that completes the goal is heard.
    EXPECT_EQ(Sounds(), std::vector<std::string>{"goal-reached"});
}

TEST_F(GoalBarTest, CandiesLeaveFromTheirNewSpecialAndCountWhenTheyArrive)
{
    Play({"R+Ice R R R"}, {.goals = "Red 9, Ice 1"}); // the ice counts at once
    hud->SetGoals(board->level->goals, 1, false, 0, {});
    Tap(0, 0);
    Run(0.31);
    ASSERT_EQ(board->goalUiElements.size(), 4u);
    float first = board->goalUiElements.front()->Position().x, last = board->goalUiElements.back()->Position().x;
    // The width of one cell on the canvas. The four reds lay side by side over four cells, so
    // pieces that are less than one cell apart must have started from a common place.
    float cell = hud->Owner().WorldScale().x * board->uiTileSize;
    EXPECT_LT(std::abs(first - last), cell);
    EXPECT_EQ(Number(*Goal(0)), "9");
    EXPECT_EQ(Number(*Goal(1)), "-");
    Run(2);
    // The four reds have arrived by now: 9 - 4 = 5.
    EXPECT_EQ(Number(*Goal(0)), "5");
}

TEST_F(GoalBarTest, ShowsWhatTheLevelAsksForMeanwhile)
{
    ShowGoals("Monster 2");
    Goal(0)->AddTargetAmout(3);
    hud->UpdateGoals(board->gameState);
    EXPECT_EQ(Number(*Goal(0)), "5");

    board->gameState.collectedCovers[CoverType::Monster] = 5;
    hud->UpdateGoals(board->gameState);
    EXPECT_TRUE(IsShown(*Goal(0), "tickImage"));
    // The target grows from 5 to 9 with 5 already collected, so 4 are left and the tick has to go
    // again.
    Goal(0)->AddTargetAmout(4);
    hud->UpdateGoals(board->gameState);
    EXPECT_EQ(Number(*Goal(0)), "4");
    EXPECT_FALSE(IsShown(*Goal(0), "tickImage"));
}

TEST_F(GoalBarTest, WhatIsStillToComeHasNoNumber)
{
    ShowGoals("Monster 0");
    // A target of 0 gives neither "0" nor a tick, as it doesn't count as reached.
    EXPECT_EQ(Number(*Goal(0)), "");
    Goal(0)->AddTargetAmout(3);
    hud->UpdateGoals(board->gameState);
    EXPECT_EQ(Number(*Goal(0)), "3");
}

TEST_F(GoalBarTest, CoinsCountUpAndAreNeverTickedOff)
{
    ShowGoals("Coin");
    EXPECT_EQ(Number(*Goal(0)), "0");
    EXPECT_EQ(Goal(0)->Owner().LocalScale().x, 0.9f);
    board->gameState.AddExtraCoinCount(12);
    hud->UpdateGoals(board->gameState);
    EXPECT_EQ(Number(*Goal(0)), "12");
    EXPECT_FALSE(IsShown(*Goal(0), "tickImage"));
}

TEST_F(GoalBarTest, KnowsWhatCountsForWhich)
{
    ShowGoals("Ice 3, Red 5");
    // A later stage of the ice belongs to the same goal as the ice itself. The piece at (0, 0) is
    // red and finds the second goal, and the yellow one beside it finds none.
    EXPECT_EQ(hud->goalUi->GetGoalUiElement(ElementType::Ice3), Goal(0));
    EXPECT_EQ(hud->goalUi->GetGoalUiElement(At(0, 0)), Goal(1));
    EXPECT_EQ(hud->goalUi->GetGoalUiElement(At(1, 0)), nullptr);
    EXPECT_FALSE(hud->goalUi->HasExtraDiamondGoal());
}

} // namespace MatchGame::Tests
