/*
 * Plays tiny levels to their win or loss and checks what follows: lives, streaks, coins, the
 * diamonds of the bonus phase and the time it takes. A test begins a level, presses a cell and
 * waits, first for the End procedure and then for the next level or a counted failure. End comes
 * before the outcome is settled, so several tests step in between the two. LevelEndsTest runs with
 * and without the HUD; the FlowTest cases show it themselves.
 */
#include "engine/core/clock.h"
#include "game/framework/proxy_manager.h"
#include "game/match3/flow/rules.h"
#include "game/match3/hud/game_ui.h"
#include "game/player/booster_inventory.h"
#include "game/player/owed_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "tests/game/match3/flow/flow_test.h"

namespace MatchGame::Tests {

class LevelEndsTest : public FlowWithHudTest
{
protected:
    static const UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    static int Diamonds(const Board& board)
    {
        return board.gameState.collectedDroppableBlocks.Get(DroppableBlockType::Diamond);
    }
    double SecondsUntilEnd()
    {
        return SecondsUntil(Bind(this, [this] { return board->CheckProcedure(GameProcedure::End); }));
    }
    // A won level is followed by the next one.
    double SecondsUntilNext(int* diamonds = nullptr)
    {
        // The diamonds are copied on each check while the old level is still current. After the
        // switch it is too late to read them, so the last copy before it is what the caller gets.
        return SecondsUntil(Bind(this, [this, played = board->currentSelectLevel, diamonds] {
            bool isNext = board->currentSelectLevel > played;
            if (diamonds && !isNext) *diamonds = Diamonds(*board);
            return isNext;
        }));
    }
};

TEST_WITH_AND_WITHOUT_HUD(LevelEndsTest);

TEST_P(LevelEndsTest, ALevelIsWonWithItsLastMove)
{
    Begin(3, {"R R G", "B Y G"}, {.goals = "Red 2", .limit = 1});
    EXPECT_TRUE(Player().ReadyToMinusLive);
    int lives = Player().LiveCount;
    Press(0, 0);
    EXPECT_EQ(board->currentLimit, 0);
    SecondsUntilEnd();
    EXPECT_FALSE(Player().ReadyToMinusLive);
    int diamonds = 0;
    // Even without a move left the bonus phase takes its time and brings 15 diamonds.
    EXPECT_NEAR(SecondsUntilNext(&diamonds), 6.7, 0.05);
    EXPECT_EQ(diamonds, 15);
    EXPECT_EQ(Player().LiveCount, lives);
    EXPECT_EQ(PuzzleMatchManager::WinStreakCount(), 1);
    EXPECT_EQ(PuzzleMatchManager::NoRepeatMaxCrossLevel(), 3);
    RunUntil(Bind(this, [this] { return board->CheckProcedure(GameProcedure::Playing); }));
    EXPECT_EQ(board->currentSelectLevel, 4);
}

TEST_P(LevelEndsTest, AWinStandsAlsoWhenTheGameEndsInTheBonusPhase)
{
    Begin(3, {"R R G", "B Y G"}, {.goals = "Red 2", .limit = 3});
    Press(0, 0);
    SecondsUntilEnd();
    ProxyManager::Instance().RegisterProxy(std::make_unique<OwedProxy>("OwedProxy")); // reads what was stored
    EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), 4);
    EXPECT_EQ(PuzzleMatchManager::WinStreakCount(), 1);
    int coins = Player().CoinCount;
    // Paying here does what a restart would do. The running level then reaches its usual end and
    // must find nothing owed, so the coins stay at 200 more.
    ProxyManager::owedProxy()->PayAll();
    EXPECT_EQ(Player().CoinCount, coins + 200);
    SecondsUntilNext(); // it did not end
    EXPECT_EQ(Player().CoinCount, coins + 200);
    EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), 4);
    EXPECT_EQ(PuzzleMatchManager::WinStreakCount(), 1);
}

TEST_P(LevelEndsTest, ALevelAgainstTheClockHasNoBonusPhase)
{
    auto level = LevelOf({"R R G", "B Y G"}, {.goals = "Red 2", .limit = 65});
    level->limitType = LimitType::Time;
    Begin(3, level);
    Run(3);
    // The first second counts as soon as it begins: 65 becomes 64, and three more seconds make 61.
    EXPECT_EQ(board->currentLimit, 61);
    Press(0, 0);
    SecondsUntilEnd();
    int diamonds = 0;
    EXPECT_NEAR(SecondsUntilNext(&diamonds), 0.75, 0.05);
    EXPECT_EQ(diamonds, 0);
}

TEST_P(LevelEndsTest, TimeRunsOutOnceWhoeverGivesMore)
{
    auto level = LevelOf({"R R G", "B Y G"}, {.goals = "Red 9", .limit = 10});
    level->limitType = LimitType::Time;
    Begin(3, level);
    Run(5);
    board->Continue(5);
    EXPECT_EQ(board->currentLimit, 9); // the whole time again; its first second has begun
    // Were the old countdown still running beside the new one, these five seconds would take ten
    // off the 9.
    Run(5);
    EXPECT_EQ(board->currentLimit, 4);
}

TEST_P(LevelEndsTest, WithoutMovesALevelIsLost)
{
    Begin(3, {"R R G", "B Y G"}, {.goals = "Blue 5", .limit = 1});
    int lives = Player().LiveCount;
    // A streak above zero, so that the 0 below proves a reset.
    PuzzleMatchManager::SetWinStreakCount(4);
    Press(0, 0);
    RunUntil([] { return PuzzleMatchManager::FailTime() == 1; });
    EXPECT_EQ(PuzzleMatchManager::CurrentLevel(), 3);
    EXPECT_EQ(PuzzleMatchManager::CurrentLevelFailTime(), 1);
    EXPECT_EQ(PuzzleMatchManager::WinStreakCount(), 0);
    EXPECT_EQ(Player().LiveCount, lives - 1);
    RunUntil(Bind(this, [this] { return board->CheckProcedure(GameProcedure::Playing); }));
    EXPECT_EQ(board->currentLimit, 1);
    EXPECT_EQ(board->currentFailTimes, 0);
}

// No candy under a vine is shuffled, and no group beside these vines can tear them.
TEST_P(LevelEndsTest, ALevelWithoutAnyMoveIsLostOnceNoBoosterHelps)
{
    auto wand = BoosterType::MagicWand;
    // Adds the difference, which leaves exactly one wand whatever was there: 1 is added to none, 0
    // to one.
    BoosterInventory::AddBooster(wand, 1 - BoosterInventory::GetBoosterCount(wand), "test", false, 0);
    Begin(3, {"R R Snow", "# # #", "B+Vine # G+Vine"}, {.goals = "Blue 5", .limit = 9});
    Press(0, 0);
    Run(6);
    EXPECT_TRUE(board->CheckProcedure(GameProcedure::Playing));
    EXPECT_EQ(PuzzleMatchManager::FailTime(), 0);
    BoosterInventory::ConsumeBooster(wand);
    // Using up the wand doesn't make the board look for moves here; letting the candies fall does.
    // Eight moves are left, so the limit is not what ends the level.
    board->ApplyGravity();
    Run(3);
    EXPECT_EQ(PuzzleMatchManager::FailTime(), 1);
}

TEST_P(LevelEndsTest, CloudsThatCoverAllThatIsLeftEndTheLevel)
{
    Begin(3, {"R R # G Cloud", "# # # # #"}, {.goals = "Clouds", .limit = 9});
    int lives = Player().LiveCount;
    // The pair is cut off from the cloud, so the tap bursts none, and the cloud can take the last
    // free candy.
    Press(0, 0);
    RunUntil([] { return PuzzleMatchManager::FailTime() == 1; });
    EXPECT_EQ(Player().LiveCount, lives - 1);
}

TEST_F(FlowTest, WhoeverHasBurstAllCloudsWins)
{
    ShowHud(); // the goal bar must count the last cloud
    Begin(3, {"Cloud R R Cloud", "Y G B P"}, {.goals = "Clouds", .limit = 9});
    Press(1, 0);
    RunUntil([] { return PuzzleMatchManager::CurrentLevel() == 4; });
    EXPECT_EQ(PuzzleMatchManager::FailTime(), 0);
}

TEST_F(FlowTest, WhoeverWinsWithTheLastMoveHasNothingToSkip)
{
    ShowHud();
    for (int moves : {1, 2}) {
        // The numbers 3 and 6 keep the second round clear of level 4, which Begin wrote in the
        // first. After the tap 0 or 1 moves are left, and only the latter offers the skip.
        Begin(3 * moves, {"R R G", "B Y G"}, {.goals = "Red 2", .limit = moves});
        Press(0, 0);
        RunUntil(Bind(this, [this] { return board->GetFlag(Flag::AwardBooster); }));
        EXPECT_EQ(board->gameUi->click2QuitAwardingText->IsActive(), moves > 1);
    }
}

TEST_F(FlowTest, TheDogEnjoysAWinningPairToTheEnd)
{
    ShowHud();
    Begin(3, {"H V R R", "Y G B P"}, {.goals = "Red 2"});
    Press(0, 0);
    RunUntil(Bind(this, [this] { return board->CheckProcedure(GameProcedure::End); }));
    EXPECT_EQ(board->gameUi->GetBelow<UI::PetAvatar>()->curDogstate, UI::DogState::gaoxing);
    Run(1.2);
    EXPECT_EQ(board->gameUi->GetBelow<UI::PetAvatar>()->curDogstate, UI::DogState::Idle);
}

TEST_P(LevelEndsTest, ABonusLevelWithNothingLeftToTapPays)
{
    auto level = LevelOf({"R R Snow"}, {.goals = "Coin", .limit = 9});
    level->levelType = LevelType::Bonus;
    Begin(3, level);
    // Only snow remains, with no group to tap and eight moves unused. In a bonus level this counts
    // as a win.
    Press(0, 0);
    SecondsUntilNext();
    EXPECT_EQ(PuzzleMatchManager::FailTime(), 0);
}

TEST_P(LevelEndsTest, OnTrialLevelsPassByThemselves)
{
    board->AutoMatchState = true;
    board->AutoReachLevel = 4;
    Begin(3, {"R R G", "B Y G"}, {.goals = "Red 2"});
    RunUntil([] { return PuzzleMatchManager::CurrentLevel() == 5; });
    // Two levels were passed, but passing by themselves adds nothing to the streak.
    EXPECT_EQ(PuzzleMatchManager::WinStreakCount(), 0);
}

TEST_P(LevelEndsTest, WhatIsUnderWayMayStillWin)
{
    Begin(3, {"R R G", "B Y G"}, {.goals = "Blue 1", .limit = 1});
    Press(0, 0);
    // The held flag stands for a candy in flight and keeps the loss from being decided, even five
    // seconds after the last move. The blue candy must be added before the hold ends, or the goal
    // would still be unmet.
    Busy flying = board->Hold(Flag::FlyCandyFlying);
    SecondsUntilEnd();
    Run(5);
    board->gameState.AddCandy(CandyColor::Blue);
    flying.End();
    SecondsUntilNext();
    EXPECT_EQ(PuzzleMatchManager::FailTime(), 0);
}

TEST_P(LevelEndsTest, AFlyCandyBringsTheLastGoalAfterTheLastMove)
{
    Begin(3, {"F Y G P B O Snow"}, {.goals = "Snow 1", .limit = 1});
    Press(0, 0);
    SecondsUntilNext();
    EXPECT_EQ(PuzzleMatchManager::FailTime(), 0);
}

TEST_P(LevelEndsTest, HardLevelsBringMoreAndMoneyComesWithTheWardrobe)
{
    constexpr int sixthPart = 6;
    UserModel& player = ProxyManager::userProxy()->Model();
    player.StoryLineConfig = {1, 2, 3, 4, 5, sixthPart};
    player.ChapterID = sixthPart;
    auto level = LevelOf({"R R G", "B Y G"}, {.goals = "Red 2", .limit = 1});
    level->position = 2;
    int coins = player.CoinCount, money = player.MoneyCount;
    Begin(28, level);
    Press(0, 0);
    SecondsUntilNext();
    EXPECT_EQ(player.CoinCount, coins + 350 + 50); // 50 of the coins are from the chest
    EXPECT_EQ(player.MoneyCount, money);
    // Level 29 has the same content, since Begin wrote it under both numbers. The sums below count
    // from the start: the second win adds 400 coins, and only this one brings money.
    AwaitPlay();
    Press(0, 0);
    SecondsUntilNext();
    EXPECT_EQ(player.CoinCount, coins + 800);
    EXPECT_EQ(player.MoneyCount, money + 200);
}

// --- The bonus phase

TEST_P(LevelEndsTest, MovesThatAreLeftBecomeSpecialsThatBurst)
{
    Begin(3, {"R R G B", "B Y G P", "P O Y B"}, {.goals = "Red 2", .limit = 4});
    Press(0, 0);
    int diamonds = 0;
    SecondsUntilNext(&diamonds);
    EXPECT_EQ(diamonds, 20); // the most there is
}

TEST_P(LevelEndsTest, ColourBombsGoOffWithAllOthers)
{
    Begin(3, {"R R C V", "B Y G P"}, {.goals = "Red 2", .limit = 1});
    Press(0, 0);
    SecondsUntilEnd();
    Run(5);
    // No moves were left to turn into specials, so these two are what raises the diamonds from 15
    // to 20.
    EXPECT_EQ(Count("C") + Count("V"), 0);
    EXPECT_EQ(Diamonds(*board), 20);
}

TEST_P(LevelEndsTest, ATapEndsTheBonusPhase)
{
    Begin(3, {"R R G B", "B Y G P", "P O Y B"}, {.goals = "Red 2", .limit = 13});
    Press(0, 0);
    SecondsUntilEnd();
    Run(1.9);
    EXPECT_NEAR(Clock::Scale(), 1.2f, 1e-5);
    EXPECT_NEAR(Clock::FixedStep(), 0.02f / 1.2f, 1e-5);
    Press(0, 0);
    // Of the 12 moves left after the first tap, some have become specials and 6 to 11 are still to
    // be skipped.
    int left = board->Play()->SkipRemainStepCount;
    EXPECT_GT(left, 5);
    EXPECT_LT(left, 12);
    int pieces = Count("H") + Count("V") + Count("W");
    EXPECT_GT(pieces, 0);
    int diamonds = 0;
    EXPECT_LT(SecondsUntilNext(&diamonds), 4.8);
    // Skipping costs the player nothing: the diamonds are the same as after the whole phase.
    EXPECT_EQ(diamonds, 20);
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST_P(LevelEndsTest, ATapEndsTheCheerOnceItWasSeen)
{
    Begin(3, {"R R G", "B Y G"}, {.goals = "Red 2", .limit = 1});
    Press(0, 0);
    SecondsUntilEnd();
    Run(3.5); // the bonus phase began half a second ago
    Press(0, 0);
    // The first tap came too early and has no effect in this time, while the second one ends the
    // level within a tenth of a second.
    Run(0.8);
    EXPECT_EQ(board->currentSelectLevel, 3);
    Press(0, 0);
    Run(0.1);
    EXPECT_EQ(board->currentSelectLevel, 4);
}

TEST_P(LevelEndsTest, ItsHasteEndsWithTheLevel)
{
    auto hurry = [this](int number) {
        Begin(number, {"R R G B", "B Y G P", "P O Y B"}, {.goals = "Red 2", .limit = 13});
        Press(0, 0);
        SecondsUntilEnd();
        Run(2);
        EXPECT_GT(Clock::Scale(), 1);
    };
    // The clock is shared by everything that runs, so its speed must be put back both when another
    // level begins and when the board is destroyed in the middle of the phase.
    auto expectUsualSpeed = [] {
        EXPECT_EQ(Clock::Scale(), 1);
        EXPECT_NEAR(Clock::FixedStep(), 0.02f, 1e-6);
    };
    hurry(3);
    Begin(4, {"R R G"}, {.goals = "Red 2"});
    expectUsualSpeed();
    hurry(5);
    board->Owner().Destroy();
    expectUsualSpeed();
}

} // namespace MatchGame::Tests
