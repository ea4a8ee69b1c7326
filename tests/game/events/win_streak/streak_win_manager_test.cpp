/*
 * Checks the rules of the win streak on the manager, with a small table of boxes and four dialogs
 * that the fixture provides. Wins raise the count, a loss takes it back to a safe spot, and a
 * cycle of five days ends the whole, after which the next start of the game begins another. The
 * record is kept in the preferences under "StreakWinData", so dropping the manager means a new
 * start, and deleting the record first means a new player. Tests about dialogs ask the manager to
 * show something and then let Opened collect what came up.
 */
#include "engine/io/files.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_streak_win_reward.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/events/win_streak/streak_win_retry_dialog.h"
#include "game/framework/proxy_manager.h"
#include "tests/game/ui/forms_fixture.h"

namespace NerioGame {
namespace {

using namespace engine;
using MatchGame::Common::PuzzleMatchManager;

// Numbers of the forms. Opened writes them out, so they also appear as text in the expectations.
constexpr int preview = 10183, ladder = 10184, over = 10187, retry = 10194;

// There are boxes after 3, 10 and 20 wins. A streak never falls below the first two. The player is at level 47.
struct StreakWinManagerTest : FormsFixture
{
    StreakWinManagerTest() : FormsFixture({{preview, false}, {ladder, false}, {over, false}, {retry, false}})
    {
        loadsTakeNoTime = true;
        // The second column holds the wins a box needs. The last one is 1 for the two boxes that
        // hold a falling streak and 0 for the third.
        Files::Write(content / "StreakWinReward.txt",
                     "|1|3|box-1|3:150|1\n|2|10|box-2|2:50,3:100|1\n|3|20|box-4|2:80|0\n");
        GameEntry::DataTable()->Load(*app::RowClass::Find("DRStreakWinReward"), "", "Assets/StreakWinReward.txt");
        Settle();
        ProxyManager::Instance().InitProxy();
        PuzzleMatchManager::SetCurrentLevel(47);
        // The time isn't used here. The call makes sure that there is a manager once table,
        // proxies and level are ready.
        Streak().GetLeftTime();
    }
    static StreakWinManager& Streak() { return StreakWinManager::Instance(); }
    // Does what the ladder does once it has shown the streak. Whether a lost streak is offered
    // back depends on this count.
    static void ShowLadder() { Streak().UpdateLastShowStreakWinCount(); }
    // The flag is shared by all retry dialogs and outlives a manager, so it is cleared first;
    // otherwise an earlier offer could stand in the way of this one.
    static bool Offers()
    {
        *StreakWinRetryDialog::HasShownRetry = false;
        return Streak().CheckShowRetryDialog({}, false, {});
    }
    // The next call of Streak builds a manager from the stored record.
    static void StartGameAnew() { StreakWinManager::DestoryInstance(); }
    // A day has 864,000,000,000 ticks of 100 nanoseconds.
    void PassDays(int days) { wallClock.utc.ticks += days * 864'000'000'000; }
    // Names the open forms in the fixed order of the list, not in that of their opening, and
    // closes them. A second call therefore tells only what has come up since. Some tests call it
    // just to clear the screen.
    std::string Opened()
    {
        Settle();
        std::string forms;
        for (int form : {preview, ladder, over, retry}) {
            if (UIExtension::HasUIForm(form)) forms += std::to_string(form) + " ";
            UIExtension::CloseUIForm(static_cast<UIFormType>(form));
        }
        Run(0.5);
        return forms;
    }
};

TEST_F(StreakWinManagerTest, ALossLeadsBackToTheLastSafeSpot)
{
    struct Case
    {
        int wins, afterLoss;
    };
    // Below the first box nothing is lost, so 2 stays 2. 25 wins are cut to 20, and as the box at
    // 20 doesn't hold the streak, it falls to 10.
    for (auto [wins, afterLoss] : {Case{2, 0}, {3, 3}, {9, 3}, {10, 10}, {19, 10}, {25, 10}}) {
        // The record has to go before the manager is built again, or the wins of the case before
        // would be loaded.
        Preferences::Delete("StreakWinData");
        StartGameAnew();
        Streak().AddStreakWinCount(wins);
        EXPECT_EQ(Streak().GetCurWinCount(), std::min(wins, 20));
        Streak().ResetStreakWinCount();
        EXPECT_EQ(Streak().GetCurWinCount(), afterLoss) << wins;
    }
}

TEST_F(StreakWinManagerTest, ItBeginsWithTheWinOfLevel46)
{
    // At 46 a win isn't counted yet; from 47 on it is.
    PuzzleMatchManager::SetCurrentLevel(46);
    Streak().AddStreakWinCount(1);
    EXPECT_EQ(Streak().GetCurWinCount(), 0);
    EXPECT_TRUE(Streak().ShowEntrance()); // the entrance is there already, to announce it
    PuzzleMatchManager::SetCurrentLevel(47);
    Streak().AddStreakWinCount(1);
    PuzzleMatchManager::SetCurrentLevel(46);
    Streak().ResetStreakWinCount();
    EXPECT_EQ(Streak().GetCurWinCount(), 1);
}

TEST_F(StreakWinManagerTest, OnlyALongStreakThatFellDeepIsSoldBack)
{
    struct Case
    {
        int shown, lost;
        bool isOffered;
    };
    // The fall has to be deeper than five wins: 8 to 3 and 15 to 10 aren't enough, 9 to 3 and 16
    // to 10 are. In the first case the fall is six, but the ladder had shown only 7.
    for (auto [shown, lost, isOffered] :
         {Case{7, 9, false}, {8, 8, false}, {8, 9, true}, {8, 15, false}, {8, 16, true}}) {
        Preferences::Delete("StreakWinData");
        StartGameAnew();
        Streak().GetLeftTime();
        Streak().AddStreakWinCount(shown);
        // Called between the two additions, so that the shown count stays behind the one that is
        // lost.
        ShowLadder();
        Streak().AddStreakWinCount(lost - shown);
        EXPECT_FALSE(Offers()); // nothing is lost yet
        Streak().ResetStreakWinCount();
        EXPECT_EQ(Offers(), isOffered) << lost;
        EXPECT_EQ(Opened(), isOffered ? "10194 " : "");
    }
    StartGameAnew(); // after a new start, the streak can't be bought back
    EXPECT_FALSE(Offers());
}

TEST_F(StreakWinManagerTest, NothingIsSoldBackThatLeadsToNoBox)
{
    struct Case
    {
        int wins, daysLater;
        bool isOffered;
    };
    // After 20 wins there is no further box to win, and after five days the cycle is over. In both
    // cases the diamonds would buy nothing.
    for (auto [wins, daysLater, isOffered] : {Case{19, 0, true}, {20, 0, false}, {19, 5, false}}) {
        Preferences::Delete("StreakWinData");
        StartGameAnew();
        Streak().GetLeftTime();
        Streak().AddStreakWinCount(wins);
        ShowLadder();
        Streak().ResetStreakWinCount();
        PassDays(daysLater);
        // Longer than a second, so that the manager's count of seconds notices the end of the
        // cycle.
        Run(1.1);
        EXPECT_EQ(Offers(), isOffered) << wins << " " << daysLater;
        Opened();
    }
}

TEST_F(StreakWinManagerTest, EachReturnCostsMoreUntilTheNextCycle)
{
    // 16 wins fall to 10, deep enough for an offer, and each DORety brings them back, so every
    // round starts alike.
    Streak().AddStreakWinCount(16);
    std::string prices;
    for (int i = 0; i < 6; ++i) {
        Streak().ResetStreakWinCount();
        prices += std::to_string(Streak().RetryDiamondCost()) + " ";
        Streak().DORety();
        EXPECT_EQ(Streak().GetCurWinCount(), 16);
    }
    // The price climbs with each return up to the fifth and then stays at 3000.
    EXPECT_EQ(prices, "300 1000 1500 2500 3000 3000 ");
    PassDays(6);
    StartGameAnew();
    EXPECT_EQ(Streak().RetryDiamondCost(), 300);
}

TEST_F(StreakWinManagerTest, ACycleEndsWhileTheGameIsAwayAndTheNextOneBeginsWithItsStart)
{
    EXPECT_EQ(Streak().GetLeftTime(), 432'000);
    Streak().AddStreakWinCount(5);
    PassDays(5); // no frames come
    // The days passed without a frame, so the manager gets a little more than a second to find its
    // time over.
    Run(1.1);
    EXPECT_FALSE(Streak().ShowInMatchGame());
    Streak().AddStreakWinCount(5); // the event is over, so these don't count
    EXPECT_EQ(Streak().GetCurWinCount(), 5);
    EXPECT_TRUE(Streak().CheckHasRewardCanGet()); // the first box can still be taken
    // Takes the box, so that no open reward plays a part in the dialogs checked below.
    Streak().UpdateHasGetRewardLevel();

    // First the end is shown before the game closes, then it isn't. In the second round the new
    // start has to make up for it, and the ladder gives way.
    for (bool hasSeenEnd : {true, false}) {
        if (hasSeenEnd) {
            Streak().CheckEndAndStart({});
            Streak().CheckEndAndStart({}); // it is shown only once
            EXPECT_EQ(Opened(), "10187 ");
        } else {
            // One win makes the end worth telling. The start after the loop has none and goes
            // straight to the ladder.
            Streak().AddStreakWinCount(1);
            PassDays(6);
        }
        StartGameAnew();
        EXPECT_EQ(Streak().GetCurWinCount(), 0);
        EXPECT_EQ(Streak().GetLeftTime(), 432'000);
        Streak().CheckEndAndStart({});
        EXPECT_EQ(Opened(), hasSeenEnd ? "10184 " : "10187 "); // the end must have been shown before the new ladder
        Streak().CheckEndAndStart({});
        EXPECT_EQ(Opened(), "");
    }
    PassDays(6);
    StartGameAnew();
    Streak().CheckEndAndStart({});
    EXPECT_EQ(Opened(), "10184 "); // the end isn't shown to a player without a win
}

TEST_F(StreakWinManagerTest, TheLastDayIsCountedInSeconds)
{
    std::vector<float> told;
    // The listener is told the seconds that are left, but not before the last day: the first two
    // seconds pass in silence.
    Streak().OnCountDown.Add(Bind(this, [&](float left) { told.push_back(left); }));
    Run(2.1);
    EXPECT_TRUE(told.empty());
    // Two seconds and four days are gone, so 86,398 seconds are left. The next two counts say
    // 86,397 and 86,396, and the jump itself isn't reported.
    PassDays(4);
    Run(2);
    EXPECT_EQ(told, (std::vector<float>{86'397, 86'396})) << "of 86,400 after the first two seconds";
}

TEST_F(StreakWinManagerTest, BoxesAreTakenTogetherAndTheLastOneEndsTheCycle)
{
    auto text = [](const std::vector<RewardItem>& rewards) {
        std::string all;
        for (auto& reward : rewards) all += Format("{0}:{1} ", reward.rewardID, reward.rewardNum);
        return all;
    };
    // Rewards with the same number are added up over the boxes: 150 + 100 of 3, and 50 + 80 of 2.
    EXPECT_EQ(text(Streak().GetAllRewards()), "3:250 2:130 ");
    Streak().AddStreakWinCount(10);
    // Ten wins reach the first two boxes, so the 80 of the third are missing.
    EXPECT_EQ(text(Streak().CanGetRewardsList()), "3:250 2:50 ");
    Streak().UpdateHasGetRewardLevel();
    EXPECT_EQ(text(Streak().CanGetRewardsList()), "");
    Streak().AddStreakWinCount(10);
    Streak().UpdateHasGetRewardLevel();
    // With the last box taken the entrance goes at once, though the cycle has days left.
    EXPECT_FALSE(Streak().ShowEntrance());
    bool isHidden = false;
    Streak().CheckEndAndStart(Bind(this, [&] { isHidden = true; }));
    EXPECT_EQ(Opened(), "10187 ");
    EXPECT_TRUE(isHidden);
}

TEST_F(StreakWinManagerTest, ThePreviewComesOnceAtLevel37)
{
    std::string opened;
    // Level 37 comes twice to show that the preview isn't repeated. The bars part the rounds, so
    // the number must stand in the second.
    for (int level : {36, 37, 37, 38}) {
        PuzzleMatchManager::SetCurrentLevel(level);
        Streak().CheckShowPreviewDlg();
        opened += Opened() + "| ";
    }
    EXPECT_EQ(opened, "| 10183 | | | ");
}

TEST_F(StreakWinManagerTest, ADamagedRecordBeginsAnew)
{
    ExpectError("StreakWinData is damaged");
    // The closing brace is missing. The 7 isn't rescued from such a text; count and time start as
    // for a new player.
    Preferences::SetText("StreakWinData", "{\"CurWinCount\": 7");
    StartGameAnew();
    EXPECT_EQ(Streak().GetCurWinCount(), 0);
    EXPECT_EQ(Streak().GetLeftTime(), 432'000);
}

using WithoutTableTest = EngineTest;

// No reward table is loaded here. The record's cycle ended long ago, which would otherwise begin a
// new one and clear the count, but without the table the stored text must stay the same to the
// letter.
TEST_F(WithoutTableTest, NothingOfTheStreakChanges)
{
    std::string stored = WriteJson(StreakWinRecord{.CurWinCount = 5, .PreFailCount = 5, .CycleEndTime = 1});
    Preferences::SetText("StreakWinData", stored);
    PuzzleMatchManager::SetCurrentLevel(47);
    auto& streak = StreakWinManager::Instance();
    streak.AddStreakWinCount(1);
    streak.ResetStreakWinCount();
    streak.CheckEndAndStart({});
    EXPECT_EQ(Preferences::GetText("StreakWinData"), stored);
}

} // namespace
} // namespace NerioGame
