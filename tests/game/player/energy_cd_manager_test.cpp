/*
 * Checks how lives come back, one per 900 s until the player has five, and how unlimited lives and
 * boosters run out, both in the running game and while it is away. Run lets time pass in the game,
 * while GoAway moves only the wall clock. StartGame then rebuilds the player from what was stored,
 * so time away has to be worked out from the stored moment. StartAfter writes such a stored state
 * by hand and starts from it.
 */
#include "engine/core/world.h"
#include "engine/io/preferences.h"
#include "game/player/booster_inventory.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "tests/game/player/player_fixture.h"

namespace NerioGame {

using namespace engine;
using MatchGame::Common::BoosterType;

struct EnergyTest : PlayerFixture
{
    // Starts as if an earlier run had ended `away` seconds ago, with `left` seconds on the clock.
    void StartAfter(double away, int type, float left, int lives, float interruptedRefill = 0)
    {
        // Only the difference is added, as the cases share one player. This comes before the
        // clocks are stored, because a change of lives can start or stop a countdown itself.
        Player().AddLive(lives - Model().LiveCount);
        Preferences::SetInt("kLiveCountingDownType", type);
        if (interruptedRefill > 0) Preferences::SetFloat("kLiveNoFullCountDown", interruptedRefill);
        // Each type has its own key. For type 1 this replaces a refill written just above, so
        // `interruptedRefill` matters only with type 2.
        Preferences::SetFloat(type == 1 ? "kLiveNoFullCountDown" : "kLiveNoConsumeCountDown", left);
        // The time away is measured from this moment, so it must be stored before the clock moves.
        // A negative `away` puts the new start before it.
        Preferences::SetText("kLivePauseTime", std::to_string(WallClock::Utc().ticks));
        GoAway(away);
        StartGame();
    }
    // Empty when no countdown is shown, so that a table can write "" for it.
    std::string ShownTime() const { return Energy().ShowCD() ? Energy().CountDown() : ""; }
};

TEST_F(EnergyTest, TheTimeAwayCounts)
{
    struct
    {
        double away;
        // 1 is a refill that is running and 2 is unlimited lives. In `typeAfter`, 0 means that no
        // countdown is left.
        int type;
        float left;
        int lives;
        float refill;
        int typeAfter, livesAfter;
        const char* clockAfter;
    } cases[] = {
        {2000, 2, 600, 2, 300, 1, 4, "11:40"}, {2000, 1, 100, 2, 0, 0, 5, ""},
        {1000, 1, 100, 2, 0, 1, 4, "15:00"},   {40, 1, 100, 2, 0, 1, 2, "01:00"},
        {-5000, 1, 100, 2, 0, 1, 2, "01:40"},  {900, 2, 600, 5, 0, 0, 5, ""},
        {5e9, 1, 100, 2, 0, 0, 5, ""},         {-80'000, 2, 600, 5, 0, 2, 5, "1343:20"},
        {-1e7, 2, 600, 5, 0, 2, 5, "10:00"},
    };
    for (auto& expected : cases) {
        SCOPED_TRACE(Format("{0} s away with type {1}", expected.away, expected.type));
        // In the first case 2000 s use up 600 s of unlimited lives, then the 300 s left of the
        // refill and another 900 s. That gives two lives, and the last 200 s leave 700 s, or
        // 11:40. A clock set back by 80'000 s lengthens unlimited lives to 80'600 s, or 1343:20,
        // but a step of 1e7 s back changes nothing.
        StartAfter(expected.away, expected.type, expected.left, expected.lives, expected.refill);
        EXPECT_EQ(Energy().CountDownType(), expected.typeAfter);
        EXPECT_EQ(Stored().LiveCount, expected.livesAfter);
        EXPECT_EQ(ShownTime(), expected.clockAfter);
        StartGame(); // at once again: the time away must not count twice
        EXPECT_EQ(Stored().LiveCount, expected.livesAfter);
        EXPECT_EQ(ShownTime(), expected.clockAfter);
    }
}

TEST_F(EnergyTest, APauseThatWasNeverStoredTakesNothing)
{
    Player().AddLive(-3);
    Preferences::SetFloat("kLiveNoFullCountDown", 100);
    // This can't be read as a number of ticks, so no time away can be worked out and the 100 s
    // must stay whole.
    Preferences::SetText("kLivePauseTime", "long ago");
    Preferences::SetInt("num_candy_boosters_time_state7", 1);
    Preferences::SetFloat("num_candy_boosters_lefttime_state7", 600);
    // The boosters keep a pause time of their own. Without it their 600 s stay whole too.
    Preferences::Delete("BoardBoosterPasueTime");
    StartGame();
    EXPECT_EQ(Energy().CountDown(), "01:40");
    EXPECT_EQ(BoosterInventory::GetUnlimitedTimeLeft(BoosterType::BoardRoundBomb), 600);
}

TEST_F(EnergyTest, ARefillWithNothingMissingStops)
{
    StartAfter(10, 1, 100, 5);
    EXPECT_EQ(ShownTime(), "");
    // A refill that still ran unseen would bring a sixth life in this time.
    Run(900);
    EXPECT_EQ(Model().LiveCount, 5);
}

TEST_F(EnergyTest, LivesComeBackOneByOne)
{
    Player().AddLive(-2);
    EXPECT_EQ(TakeEvents(), "408 405");
    EXPECT_EQ(Energy().GetFullLiveSpan(), 1800);
    EXPECT_FALSE(Energy().CheckIfFullLive(WallClock::Utc() + TimeSpan::FromSeconds(1799)));
    EXPECT_TRUE(Energy().CheckIfFullLive(WallClock::Utc() + TimeSpan::FromSeconds(1800)));
    // The life comes after 900 s, and the half second beyond it already counts towards the next,
    // so 899.5 s show as 14:59.
    Run(900.5);
    EXPECT_EQ(Model().LiveCount, 4);
    EXPECT_EQ(Energy().CountDown(), "14:59");
    Run(901);
    EXPECT_EQ(Model().LiveCount, 5);
    EXPECT_FALSE(Energy().ShowCD());
    Player().AddLive(3);
    EXPECT_FALSE(Energy().ShowCD());
}

TEST_F(EnergyTest, TheRoomThatAClubMakesIsFilledFromThenOn)
{
    EXPECT_FALSE(Energy().ShowCD());
    // Five lives were full until now. The higher limit starts a whole refill and grants nothing at
    // once.
    GlobalVipDataManager::Instance().StartSliverVip();
    EXPECT_EQ(Energy().CountDown(), "15:00");
    Run(901);
    EXPECT_EQ(Model().LiveCount, 6);
}

TEST_F(EnergyTest, UnlimitedLivesOnlyInterruptTheRefill)
{
    Player().AddLive(-3);
    Run(600);
    Energy().StartLifeNotConsumeCountDown(60);
    Run(10);
    Energy().StartLifeNotConsumeCountDown(60);
    EXPECT_EQ(Energy().GetNoConsumeTime(), 110);
    Run(111);
    EXPECT_FALSE(Energy().IsInNoConsumeStatus());
    // The refill had 300 s left when it was interrupted, and two more lives are missing after that
    // one.
    EXPECT_NEAR(Energy().GetFullLiveSpan(), 300 + 2 * 900, 2);

    Energy().StartLifeNotConsumeCountDown(-999999);
    StartGame();
    EXPECT_EQ(Model().LiveCount, 2);
}

TEST_F(EnergyTest, TheTimeCountsWhileAComputerSleeps)
{
    Player().AddLive(-3);
    BoosterInventory::AddUnlimitedTime(BoosterType::Step5, 3000);
    Run(25);
    // Of the 1800 s, 875 s finish the running refill and 900 s bring a second life. The last 25 s
    // leave 875 s.
    GoAway(1800);
    World::Get().TellPaused(false);
    EXPECT_EQ(Model().LiveCount, 4);
    EXPECT_NEAR(Energy().GetFullLiveSpan(), 875, 1);
    EXPECT_NEAR(BoosterInventory::GetUnlimitedTimeLeft(BoosterType::Step5), 1175, 1);
    // One more frame must not count the same 1800 s again.
    Run(1);
    EXPECT_EQ(Model().LiveCount, 4);
}

TEST_F(EnergyTest, TheDiskRestsWhileALifeComesBack)
{
    Player().AddLive(-1);
    std::string stored = Preferences::GetText("kLivePauseTime");
    Run(60);
    EXPECT_EQ(Preferences::GetText("kLivePauseTime"), stored);
    GoAway(20); // in a single frame, which counts as less
    Run(10);
    EXPECT_NE(Preferences::GetText("kLivePauseTime"), stored);
    StartGame(); // as after the game was killed
    // 60 s and 10 s of play are taken from 900 s. The jump of 20 s isn't made up for at the start,
    // because the stored moment is later than the jump.
    EXPECT_NEAR(Energy().GetFullLiveSpan(), 830, 1);
}

TEST_F(EnergyTest, ALostLevelCostsALifeOnce)
{
    Player().SetReadyToMinusLive(true);
    StartGame(); // the game was killed in the level
    EXPECT_EQ(Stored().LiveCount, 4);
    EXPECT_FALSE(Stored().ReadyToMinusLive);
    // The first check cleared the mark, so a second one finds nothing to take.
    Energy().CheckThreeMatchGameFail();
    EXPECT_EQ(Stored().LiveCount, 4);

    Player().SetReadyToMinusLive(true);
    Energy().StartLifeNotConsumeCountDown(5);
    // The unlimited time is over before the check comes, yet the level begun under it costs no
    // life.
    Run(6);
    Energy().CheckThreeMatchGameFail();
    EXPECT_EQ(Stored().LiveCount, 4);
}

TEST_F(EnergyTest, BoostersEndWhileThePlayerIsAway)
{
    BoosterInventory::AddUnlimitedTime(BoosterType::BoardColorBomb, 100);
    BoosterInventory::AddUnlimitedTime(BoosterType::Step5, 200);
    Run(10);
    Pause(30);
    EXPECT_EQ(BoosterInventory::GetUnlimitedTimeLeft(BoosterType::BoardColorBomb), 60);
    GoAway(60);
    StartGame();
    EXPECT_EQ(BoosterInventory::GetUnlimitedTimeLeft(BoosterType::BoardColorBomb), 0);
    EXPECT_EQ(Preferences::GetInt("num_candy_boosters_time_state8"), 0);
    EXPECT_EQ(BoosterInventory::GetUnlimitedTimeLeft(BoosterType::Step5), 100);
    // A step back as large as this must neither lengthen the time nor use it up.
    GoAway(-1e7); // the clock had been wrong
    StartGame();
    EXPECT_EQ(BoosterInventory::GetUnlimitedTimeLeft(BoosterType::Step5), 100);
}

} // namespace NerioGame
