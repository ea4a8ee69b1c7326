#include "engine/core/format.h"
#include "game/events/vip/global_vip_data_manager.h"
#include "game/match3/hud/buy_booster_button.h"
#include "game/player/booster_inventory.h"
#include "tests/game/match3/flow/flow_test.h"

namespace MatchGame::Tests {

// What was won or bought for a level comes to its board; boosters below it are armed and spent.
class LevelGiftsTest : public FlowTest
{
protected:
    void Own(BoosterType type, int count)
    {
        Preferences::SetInt(Format("num_candy_boosters_{0}", static_cast<int>(type)), count);
    }
    void Choose(std::vector<BoosterType> boosters)
    {
        for (BoosterType type : boosters) Own(type, 2);
        *BoosterInventory::SelectedBoardBoosters = std::move(boosters);
    }
    UI::FakeBuyBoosterButton button{BoosterType::MagicWand};
    Ref<UI::FakeBuyBoosterButton> wand = &button;
    bool IsBusy() const { return board->GetFlags(BlockUserInputFlags); }
    void RunUntilQuiet()
    {
        RunUntil(Bind(this, [this] { return !IsBusy(); }));
    }
};

TEST_F(LevelGiftsTest, TickedBoostersComeBeforeMoves)
{
    Choose({BoosterType::BoardHorizontalBomb, BoosterType::BoardColorBomb});
    *BoosterInventory::Step5Active = true;
    GlobalVipDataManager::Instance().levelMoves = 4;
    Begin(3, {"R Y G", "B P O", "R Y G"}, {.goals = "Red 9", .limit = 20});
    EXPECT_TRUE(IsBusy());
    Press(0, 0);
    EXPECT_EQ(board->usePerform, 0);
    RunUntil(Bind(this, [this] { return Count("C") == 1; }));
    EXPECT_EQ(Count("H"), 1);
    EXPECT_EQ(board->currentLimit, 20);
    RunUntilQuiet();
    EXPECT_EQ(board->currentLimit, 29);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::BoardHorizontalBomb), 1);
    EXPECT_TRUE(BoosterInventory::SelectedBoardBoosters->empty());
    EXPECT_FALSE(*BoosterInventory::Step5Active);
}

TEST_F(LevelGiftsTest, BoostersWaitUntilThereAreEnoughCandies)
{
    Choose({BoosterType::BoardRoundBomb, BoosterType::BoardRoundBomb});
    auto level = LevelOf({"R+Generator", "Snow"}, {.goals = "Red 9"});
    Begin(3, level);
    Run(0.5);
    EXPECT_EQ(Count("W"), 0);
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::BoardRoundBomb), 2);
    board->TakeOff(At(0, 1));
    board->ApplyGravity();
    RunUntil(Bind(this, [this] { return Count("W") == 2; }));
}

TEST_F(LevelGiftsTest, BoughtBoostersThatFindNoCandyComeLater)
{
    Begin(3, {"R+Generator", "Snow"}, {.goals = "Red 9"});
    board->PlayAddStepsAndBoosterAnimation({BoosterType::BoardColorBomb, BoosterType::BoardColorBomb}, 5, {}, true);
    RunUntil(Bind(this, [this] { return Count("C") == 1; }));
    RunUntilQuiet();
    board->TakeOff(At(0, 1));
    board->ApplyGravity();
    RunUntil(Bind(this, [this] { return Count("C") == 2; }));
}

// --- Below the board

TEST_F(LevelGiftsTest, ABoosterIsArmedAndSpentWithTheTap)
{
    Begin(3, {"R Y G", "B P O"}, {.goals = "Red 9"});
    Step(10);
    board->OnBoosterButtonPressed(wand);
    EXPECT_FALSE(board->GetFlag(Flag::OnBoosterMode)); // there is none
    Own(BoosterType::MagicWand, 1);
    board->OnBoosterButtonPressed(wand);
    EXPECT_TRUE(board->GetFlag(Flag::OnBoosterMode));
    Press(1, 1);
    EXPECT_FALSE(board->GetFlag(Flag::OnBoosterMode));
    EXPECT_EQ(BoosterInventory::GetBoosterCount(BoosterType::MagicWand), 0);
    RunUntil(Bind(this, [this] { return !At(1, 1) || TextOf(At(1, 1)) != "P"; }));
    board->ConsumeBooster(wand);
    EXPECT_EQ(Preferences::GetInt("num_candy_boosters_4"), 0);
}

TEST_F(LevelGiftsTest, WhileBoostersComeNoneCanBeArmed)
{
    Own(BoosterType::MagicWand, 1);
    Choose({BoosterType::BoardRoundBomb});
    Begin(3, {"R Y G", "B P O"}, {.goals = "Red 9"});
    RunUntil(Bind(this, [this] { return board->GetFlag(Flag::AddBoardBooster); }));
    board->OnBoosterButtonPressed(wand);
    EXPECT_FALSE(board->GetFlag(Flag::OnBoosterMode));
}

} // namespace MatchGame::Tests
