/*
 * Sets up streaks, ticked boosters and free times in the stored preferences and the player's
 * inventory, begins a small board and lets the game run until the gifts have landed. The helpers
 * of the fixture fill the inventory, and the tests then read the board, the move limit and the
 * inventory to see what came, in which order and at what cost. Gifts have to be in place before
 * the level begins, because it hands them out while it starts and blocks input meanwhile. The
 * later tests arm a booster from the bar with a fake button, so they work without a HUD too.
 */
#include <algorithm>

#include "device/desktop/desktop_phone.h"
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "game/match3/dialogs/wins_in_a_row/consecutive_success_manager.h"
#include "game/match3/hud/boosters/buy_booster_button.h"
#include "game/match3/hud/game_ui.h"
#include "game/player/booster_inventory.h"
#include "game/player/puzzle_match_manager.h"
#include "tests/game/match3/flow/flow_test.h"
#include "tests/harness/game/bought.h"

namespace MatchGame::Tests {

// Boosters that were won or bought for a level come to its board. Those below the board are armed and used.
class LevelGiftsTest : public FlowWithHudTest
{
protected:
    void Own(BoosterType type, int count)
    {
        // Writes the stored count directly, so it replaces what was there instead of adding to it.
        Preferences::SetInt(Format("num_candy_boosters_{0}", static_cast<int>(type)), count);
    }
    void Choose(std::vector<BoosterType> boosters)
    {
        // Two of each type are owned, so a type may be listed twice and still be covered, and a
        // type used once leaves one behind. The loop has to come before the move, which empties
        // the list.
        for (BoosterType type : boosters) Own(type, 2);
        *BoosterInventory::SelectedBoardBoosters = std::move(boosters);
    }
    UI::FakeBuyBoosterButton button{BoosterType::MagicWand};
    // Only refers to the button above, which is part of the test object and lives as long as it
    // does.
    Ref<UI::FakeBuyBoosterButton> wand = &button;
    bool IsBusy() const { return board->GetFlags(BlockUserInputFlags); }
    void RunUntilQuiet()
    {
        // This is true at once if nothing blocks input yet, so the tests wait first for a sign
        // that the gifts are on their way.
        RunUntil(Bind(this, [this] { return !IsBusy(); }));
    }
};

TEST_WITH_AND_WITHOUT_HUD(LevelGiftsTest);

TEST_P(LevelGiftsTest, TickedBoostersComeFirstThenThoseForWinsThenMoves)
{
    device::DesktopPhone::Current().region = "US";
    ConsecutiveSuccessManager::Instance().AddSuccessCount(3);
    BoughtBefore(32); // no adverts
    *BoosterInventory::Step5Active = true;
    Choose({BoosterType::BoardHorizontalBomb, BoosterType::BoardColorBomb});
    Begin(120, {"R Y G R", "B P O B", "R Y G R"}, {.goals = "Red 9", .limit = 30});
    // The level was written with 30 moves; the board begins with 25 in this region.
    EXPECT_EQ(board->currentLimit, 25);
    std::string came;
    double lastTicked = 0, firstWon = 0;
    while (came.size() < 5 && IsBusy()) {
        // Taps all through the wait to show that they do nothing while gifts arrive. It is also
        // the only call in this loop that lets the game go on.
        Press(3, 2);
        for (std::string_view special : {"H", "V", "W", "F", "C"}) {
            // A letter is added only when the board has more of that special than were noted
            // before, so the second H is noted when two are on the board at once.
            if (Count(special) > std::ranges::count(came, special[0])) came += special;
        }
        // The length is compared for equality, so the second and the third gift have to be seen in
        // different passes. Otherwise a time stays 0 and the check of the pause fails.
        if (came.size() == 2 && lastTicked == 0) lastTicked = Clock::Now();
        if (came.size() == 3 && firstWon == 0) firstWon = Clock::Now();
    }
    // H and C were ticked; W, F and the second H are for the three wins.
    EXPECT_EQ(came, "HCWFH");
    EXPECT_NEAR(firstWon - lastTicked, 1.85, 0.1); // the mascot drops them for 1.5 s
    RunUntilQuiet();
    EXPECT_EQ(board->currentLimit, 34);
    EXPECT_EQ(board->usePerform, 0); // taps work again
    // Choose gave two, and one was spent.
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::BoardHorizontalBomb), 1);
    EXPECT_TRUE(BoosterInventory::SelectedBoardBoosters->empty());
    EXPECT_FALSE(*BoosterInventory::Step5Active);
}

// No booster was ticked: the level begins without the dialog with its goals, as after a streak was bought back.
TEST_P(LevelGiftsTest, WhatIsFreeForATimeComesWithEveryLevel)
{
    constexpr auto bomb = BoosterType::BoardRoundBomb;
    Own(bomb, 2);
    Own(BoosterType::BoardColorBomb, 2);
    // Only the round bomb and the five moves are free for a time. The colour bomb is owned as well
    // but neither free nor ticked, so it must stay away.
    for (BoosterType type : {bomb, BoosterType::Step5}) BoosterInventory::AddUnlimitedTime(type, 600);
    Begin(7, {"R Y G R", "B P O B", "R Y G R"}, {.goals = "Red 9", .limit = 10});
    // The 10 moves of the level and the 5 free ones.
    RunUntil(Bind(this, [this] { return board->currentLimit == 15; }));
    EXPECT_EQ(Count("W"), 1);
    EXPECT_EQ(Count("C"), 0);
    // What is free for a time is not taken from the stock.
    EXPECT_EQ(BoosterInventory::StoredCount(bomb), 2);
}

// Nobody can tap meanwhile.
TEST_P(LevelGiftsTest, ARaceWaitsForItsBoostersAndGetsSecondsForMoves)
{
    device::DesktopPhone::Current().region = "US";
    ConsecutiveSuccessManager::Instance().AddSuccessCount(3);
    Choose({BoosterType::BoardHorizontalBomb, BoosterType::BoardColorBomb});
    *BoosterInventory::Step5Active = true;
    auto race = LevelOf({"R Y G R", "B P O B", "R Y G R"}, {.goals = "Red 9", .limit = 43});
    race->limitType = LimitType::Time;
    Begin(122, race);
    EXPECT_EQ(board->currentLimit, 41); // as everywhere in this region
    // The second H is the last gift, after the ticked one and those for wins, so all of them are
    // on the board here and the clock still hasn't moved.
    RunUntil(Bind(this, [this] { return Count("H") == 2; }));
    EXPECT_EQ(board->currentLimit, 41);
    RunUntilQuiet();
    // 41 and the 5 for the ticked moves make 46, less the second that has passed.
    EXPECT_EQ(board->currentLimit, 45); // the first second has begun
}

TEST_P(LevelGiftsTest, BoostersWaitUntilThereAreEnoughCandies)
{
    Choose({BoosterType::BoardRoundBomb, BoosterType::BoardRoundBomb});
    auto level = LevelOf({"R+Generator", "Snow"}, {.goals = "Red 9"});
    Begin(3, level);
    Run(0.5);
    // There is one candy for two boosters, and not even the first of them is placed or paid for.
    EXPECT_EQ(Count("W"), 0);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::BoardRoundBomb), 2);
    // Without the snow the red candy falls and the generator fills the cell above it, which makes
    // two candies for the two bombs.
    board->TakeOff(At(0, 1));
    board->ApplyGravity();
    RunUntil(Bind(this, [this] { return Count("W") == 2; }));
}

TEST_P(LevelGiftsTest, BoughtBoostersThatFindNoCandyComeLater)
{
    constexpr auto bomb = BoosterType::BoardColorBomb;
    Begin(3, {"R+Generator R", "Snow Snow"}, {.goals = "Red 9"});
    // Three bombs are given, but only the two red candies of the upper row can take one. The third
    // stays owed.
    board->PlayAddStepsAndBoosterAnimation({bomb, bomb, bomb}, 5, {}, true);
    RunUntil(Bind(this, [this] { return Count("C") == 2; }));
    // The player may go on while the third bomb still waits for a candy.
    RunUntilQuiet();
    board->TakeOff(At(0, 1));
    board->ApplyGravity();
    RunUntil(Bind(this, [this] { return Count("C") == 3; }));
}

TEST_P(LevelGiftsTest, MovesThatComeTooLateDontBeginTheLevelAnew)
{
    *BoosterInventory::Step5Active = true;
    Begin(3, {"R Y G", "B P O"}, {.goals = "Red 2", .limit = 9});
    // The selection is cleared when the level takes the moves, so the win below falls into the
    // time in which they are being handed out.
    RunUntil([] { return !*BoosterInventory::Step5Active; });
    for (int i = 0; i < 2; ++i) board->gameState.AddCandy(CandyColor::Red);
    board->CheckEndGame();
    while (PuzzleMatchManager::CurrentLevel() == 3) {
        // The won board must not be started again at any moment until the next level is current.
        ASSERT_FALSE(board->IsUnderWay());
        Run(0.1);
    }
    EXPECT_EQ(PuzzleMatchManager::WinStreakCount(), 1);
}

// --- Below the board

TEST_P(LevelGiftsTest, ABoosterIsArmedAndSpentWithTheTap)
{
    Begin(3, {"R Y G", "B P O"}, {.goals = "Red 9"});
    Step(10);
    board->OnBoosterButtonPressed(wand);
    EXPECT_FALSE(board->GetFlag(Flag::OnBoosterMode)); // the player has no wand
    Own(BoosterType::MagicWand, 1);
    board->OnBoosterButtonPressed(wand);
    EXPECT_TRUE(board->GetFlag(Flag::OnBoosterMode));
    Press(1, 1);
    EXPECT_FALSE(board->GetFlag(Flag::OnBoosterMode));
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::MagicWand), 0);
    // The cell may be empty or already refilled, depending on when it is looked at.
    RunUntil(Bind(this, [this] { return !At(1, 1) || TextOf(At(1, 1)) != "P"; }));
    // Spending once more with nothing left must leave the count at 0 and not bring it to -1.
    board->ConsumeBooster(wand);
    EXPECT_EQ(Preferences::GetInt("num_candy_boosters_4"), 0);
}

TEST_P(LevelGiftsTest, WhileBoostersComeNoneCanBeArmed)
{
    Own(BoosterType::MagicWand, 1);
    Choose({BoosterType::BoardRoundBomb});
    Begin(3, {"R Y G", "B P O"}, {.goals = "Red 9"});
    // Waits for the phase itself, since a wand could be armed before or after it.
    RunUntil(Bind(this, [this] { return board->GetFlag(Flag::AddBoardBooster); }));
    board->OnBoosterButtonPressed(wand);
    EXPECT_FALSE(board->GetFlag(Flag::OnBoosterMode));
    // The rest is about the menu, which exists only in the run with the HUD.
    if (!board->gameUi) return;
    EXPECT_FALSE(board->gameUi->Menu().TakesHit({}));
    RunUntilQuiet();
    EXPECT_TRUE(board->gameUi->Menu().TakesHit({}));
}

TEST_P(LevelGiftsTest, ABoosterForAnAdvertThatOutlastsTheLevelIsKept)
{
    Own(BoosterType::MagicWand, 1);
    Begin(3, {"R Y G", "B P O"}, {.goals = "Red 9"});
    board->EndGame();
    // The reward arrives after the level is over, so the mode must stay off and the wand isn't
    // used up.
    board->EnableBoosterMode(wand, true);
    EXPECT_FALSE(board->GetFlag(Flag::OnBoosterMode));
}

} // namespace MatchGame::Tests
