/*
 * Drives the manager of a race over seven won levels straight through its calls and reads the
 * outcome back from the stored record, the player's coins and the open forms. StartCoinRush begins
 * a race, AddLevel takes it one stage on and thins out the hundred players, ClearLevel drops it,
 * and at stage 7 CheckShowWinDialog pays 10000 coins divided by the players left. The manager is a
 * singleton over a JSON record in the preferences, so ForgetManager stands for a new start of the
 * game. The clock is set in UTC, two hours behind the local day that limits the races.
 */
#include "game/events/coin_rush/coin_rush_manager.h"

#include <gmock/gmock.h>

#include "app/config.h"
#include "engine/io/json.h"
#include "engine/io/preferences.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "tests/game/ui/forms_fixture.h"

namespace NerioGame {
namespace {

using ::testing::AllOf;
using ::testing::Ge;
using ::testing::Le;

// The fixture enters the first two numbers as DressUpScene and CandyScene; 3 matches neither, so
// it stands for a scene that brings no offer.
constexpr int fromDressUp = 1, fromLevel = 2, fromStory = 3;

// A player at level 47, on a day at 15:00 local time
struct CoinRushManagerTest : FormsFixture
{
    CoinRushManagerTest() : FormsFixture({{10190, false}, {10192, true}, {10193, false}})
    {
        loadsTakeNoTime = true;
        auto config = app::Framework::Add<app::Config>();
        config->Add(Constant::Config::DressUpScene, "1");
        config->Add(Constant::Config::CandyScene, "2");
        ProxyManager::Instance().InitProxy();
        // 13:00 UTC is 15:00 local, so 9 hours or 32400 seconds are left until midnight. The day's
        // end is taken as 23:59:59, which gives the 32399 seconds expected below.
        wallClock.utc = DateTime::Of(2024, 5, 14, 13, 0);
        ReachLevel(47);
        EventManager::Instance().AddEventListener(Constant::Event::CoinRushUpdate, Bind(this, [this] { ++updates; }));
    }
    static void ReachLevel(int level) { MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(level); }
    static CoinRushManager& Race() { return CoinRushManager::Instance(); }
    // Reads the record from the preferences instead of asking the manager, so it shows what a new
    // start of the game would find.
    static CoinRushRecord Stored()
    {
        CoinRushRecord record;
        ReadJson(Preferences::GetText("CoinRushData"), record);
        return record;
    }
    static int Coins() { return ProxyManager::userProxy()->Model().CoinCount; }
    // Expects that no race is running and leaves none behind. The dialog is closed again so that
    // it can't stand in the way of the next offer.
    void Win()
    {
        Race().StartCoinRush();
        for (int i = 0; i < 7; ++i) Race().AddLevel();
        EXPECT_TRUE(Race().CheckShowWinDialog({}));
        Settle();
        UIExtension::CloseUIForm(UIFormType::CoinRushWinDialog);
    }
    // Whether a race is offered to a player who comes home from this scene
    bool IsOffered(int scene)
    {
        // Each call counts as one homecoming, so it also moves on the count that decides about
        // offers after levels. The dialog is closed without a start, which uses up none of the
        // day's races.
        Race().CheckShowStartDialog(scene);
        Settle();
        bool isOpen = UIExtension::HasUIForm(UIFormType::CoinRushStartDialog);
        UIExtension::CloseUIForm(UIFormType::CoinRushStartDialog);
        return isOpen;
    }
    void ForgetManager()
    {
        CoinRushManager::DestoryInstance();
        Step();
    }

    int updates = 0;
};

// The first call of Enable stores its verdict: asked at level 46, it stays no at 47. With the key
// removed, a new manager decides again at 47 and says yes, but the level still counts afterwards,
// as the fall back to 46 shows.
TEST_F(CoinRushManagerTest, WhoIsFarEnoughAtFirstRacesAtOnce)
{
    ReachLevel(46);
    EXPECT_FALSE(Race().Enable());
    ReachLevel(47);
    EXPECT_FALSE(Race().Enable()); // this is decided only once

    ForgetManager();
    GameEntry::Setting()->Remove("coin_rush_direct_enable");
    EXPECT_TRUE(Race().Enable());
    ReachLevel(46);
    EXPECT_FALSE(Race().Enable());
}

// With 0 stored, EnableCoinRushAct has to open the race, and it sets OpenTime to the day's last
// second, 1715691600 + 32399. Enable wants a time later than that, so it is still false at that
// very second and true one second on. The second call neither moves OpenTime nor sends another
// update.
TEST_F(CoinRushManagerTest, AllOthersRaceFromTheNextDayOn)
{
    GameEntry::Setting()->SetInt("coin_rush_direct_enable", 0);
    int64_t now = 1715691600;
    Race().EnableCoinRushAct();
    EXPECT_EQ(Stored().OpenTime, now + 32399);
    EXPECT_EQ(Race().GetTodayLeftTime(), 32399);
    EXPECT_EQ(updates, 1);

    wallClock.utc = DateTime::FromUnixSeconds(now + 32399);
    EXPECT_FALSE(Race().Enable());
    Race().EnableCoinRushAct();
    EXPECT_EQ(Stored().OpenTime, now + 32399);
    wallClock.utc = DateTime::FromUnixSeconds(now + 32400);
    EXPECT_TRUE(Race().Enable());
    EXPECT_EQ(updates, 1);
}

// Stage 1 leaves 65 to 75 of the 100 players and stage 7 leaves 13 to 22, bounds included. In
// whole-number division a winner thus gets between 10000 / 22 = 454 and 10000 / 13 = 769 coins.
// The first CheckShowWinDialog at stage 7 pays and ends the race, so the second finds nothing to
// pay.
TEST_F(CoinRushManagerTest, EachWonLevelLeavesFewerAndTheLastOnesShare)
{
    struct
    {
        int least, most;
    } constexpr left[] = {{65, 75}, {40, 45}, {30, 40}, {26, 30}, {24, 26}, {22, 24}, {13, 22}};
    Race().AddLevel(); // none runs
    EXPECT_EQ(Stored().Stage, 0);
    Race().StartCoinRush();
    int before = 100, stage = 0;
    for (auto [least, most] : left) {
        EXPECT_FALSE(Race().CheckShowWinDialog({}));
        Race().AddLevel();
        EXPECT_EQ(Stored().Stage, ++stage);
        EXPECT_EQ(Stored().PreviousPlayerCount, before);
        before = Stored().PlayerCount;
        EXPECT_THAT(before, AllOf(Ge(least), Le(most)));
    }
    int coins = Coins();
    EXPECT_TRUE(Race().CheckShowWinDialog({}));
    EXPECT_FALSE(Race().CheckShowWinDialog({}));
    EXPECT_EQ(Coins(), coins + 10000 / before);
    EXPECT_FALSE(Race().HasStart());
}

// Six wins are one short of the prize. ClearLevel puts the stored race back to stage 0 with all
// 100 players.
TEST_F(CoinRushManagerTest, ALostLevelEndsTheRaceWithoutPay)
{
    Race().StartCoinRush();
    for (int i = 0; i < 6; ++i) Race().AddLevel();
    Race().ClearLevel();
    EXPECT_FALSE(Stored().IsStarted);
    EXPECT_EQ(Stored().Stage, 0);
    EXPECT_EQ(Stored().PlayerCount, 100);
    EXPECT_FALSE(Race().CheckShowWinDialog({}));
}

TEST_F(CoinRushManagerTest, ThreeRacesADayCanBeWon)
{
    for (int i = 0; i < 3; ++i) {
        EXPECT_TRUE(IsOffered(fromDressUp));
        Win();
    }
    EXPECT_FALSE(IsOffered(fromDressUp));
    ForgetManager();
    EXPECT_FALSE(IsOffered(fromDressUp)); // also after a new start

    // The new manager finds the clock at 23:59:57 local, two seconds before the day's end. Once
    // Run has passed it, the three races are free again, one update has been sent and the next end
    // is a full 86400 seconds away.
    ForgetManager();
    wallClock.utc = DateTime::Of(2024, 5, 14, 21, 59, 57);
    EXPECT_EQ(Race().GetTodayLeftTime(), 2);
    updates = 0;
    Run(2.1);
    EXPECT_EQ(updates, 1);
    EXPECT_EQ(Race().GetTodayLeftTime(), 86400);
    EXPECT_TRUE(IsOffered(fromDressUp));
}

// After levels, the third and the sixth homecoming bring an offer, whereas the dress-up scene
// brings one at once. A running race holds back even that one.
TEST_F(CoinRushManagerTest, LevelsOfferARaceEveryThirdTime)
{
    std::string offers;
    for (int i = 0; i < 7; ++i) offers += IsOffered(fromLevel) ? "yes " : "no ";
    EXPECT_EQ(offers, "no no yes no no yes no ");
    EXPECT_FALSE(IsOffered(fromStory));
    Race().StartCoinRush();
    EXPECT_FALSE(IsOffered(fromDressUp));
}

// The race's board hasn't been shown yet: the game was killed before, or home had something else to show.
TEST_F(CoinRushManagerTest, AWonRaceKeepsItsPrizeWhateverBecomesOfOtherLevels)
{
    // From stage 7 on, the record has to stay as it is until it is paid. If ClearLevel or a
    // further win changed the player count, the coins would differ from the share worked out here.
    Race().StartCoinRush();
    for (int i = 0; i < 7; ++i) Race().AddLevel();
    int share = 10000 / Stored().PlayerCount, coins = Coins();
    Race().ClearLevel();
    for (int i = 0; i < 5; ++i) Race().AddLevel();
    EXPECT_TRUE(Race().CheckShowWinDialog({}));
    EXPECT_EQ(Coins(), coins + share);
}

// At stages 0 to 6 coming home opens nothing. At stage 7 the same call opens the race's board in
// place of an offer.
TEST_F(CoinRushManagerTest, AWonRaceThatWasNotPaidShowsAtHome)
{
    Race().StartCoinRush();
    for (int i = 0; i < 7; ++i) {
        EXPECT_FALSE(IsOffered(fromDressUp));
        EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::CoinRushDialog));
        Race().AddLevel();
    }
    EXPECT_FALSE(IsOffered(fromDressUp));
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::CoinRushDialog));
}

// The 10000 coins can't be divided by 0 players. The share still lies between 454 and 769, as if
// the usual 13 to 22 players of the last stage were left.
TEST_F(CoinRushManagerTest, AStoredRaceWithoutPlayersCanStillBeWon)
{
    Preferences::SetText("CoinRushData", R"({"IsStarted": true, "Stage": 7, "PlayerCount": 0})");
    int coins = Coins();
    EXPECT_TRUE(Race().CheckShowWinDialog({}));
    EXPECT_THAT(Coins() - coins, AllOf(Ge(454), Le(769)));
}

// The closing brace is missing, so the record can't be parsed. The error is announced before the
// first use of the manager, and the race then counts as not started, with the day's end worked out
// anew.
TEST_F(CoinRushManagerTest, ADamagedRecordBeginsAnew)
{
    ExpectError("CoinRushData is damaged");
    Preferences::SetText("CoinRushData", R"({"IsStarted": true, "Stage": 3)");
    EXPECT_FALSE(Race().HasStart());
    EXPECT_EQ(Race().GetTodayLeftTime(), 32399);
}

// Without a race, CheckFailShowDialog calls back by itself, while CheckShowDialog returns false
// and leaves the callback alone: the count is still 1 after it.
TEST_F(CoinRushManagerTest, WhoeverWaitsForTheBoardGoesOnWithoutOne)
{
    int calls = 0;
    auto goOn = Bind(this, [&calls] { ++calls; });
    Race().CheckFailShowDialog(goOn);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(Race().CheckShowDialog(true, goOn));
    Race().StartCoinRush();
    Race().CheckFailShowDialog(goOn);
    EXPECT_EQ(calls, 1); // the board's end calls it
    Race().CheckFailShowDialog(goOn);
    EXPECT_EQ(calls, 2); // no second board opens, so it is called at once
}

} // namespace
} // namespace NerioGame
