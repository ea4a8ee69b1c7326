#include <random>

#include "engine/io/preferences.h"
#include "game/framework/saturated.h"
#include "game/player/booster_inventory.h"
#include "game/player/item_manager.h"
#include "tests/game/player/player_fixture.h"

namespace NerioGame {

using namespace engine;
using MatchGame::Common::BoosterType;

namespace {

// What the player should own. It only counts time, and knows nothing of pauses, saving and new starts.
struct Ledger
{
    static constexpr int fullLives = 5;
    static constexpr double period = 900;

    int coins = 100, lollipops = 0, lives = fullLives;
    double refill = 0;    // s until the next life; 0 = none comes
    double unlimited = 0; // s
    double step5 = 0;     // s

    void AddLives(int count)
    {
        lives += count;
        if (unlimited == 0) refill = lives >= fullLives ? 0 : refill > 0 ? refill : period;
    }
    void Pass(double seconds)
    {
        step5 = std::max(step5 - seconds, 0.0);
        while (seconds > 0 && (unlimited > 0 || refill > 0)) {
            double& running = unlimited > 0 ? unlimited : refill;
            double passed = std::min(seconds, running);
            seconds -= passed;
            running -= passed;
            if (running > 0) continue;
            AddLives(&running == &refill ? 1 : 0);
        }
    }
    // Lives and the time towards the next one, as seconds. This grows evenly, so that it can be compared at any moment.
    double LifeTime() const { return lives * period + (refill > 0 ? period - refill : 0); }
};

} // namespace

// Whatever happens in whatever order, no coin, booster, life or second is lost, and none is given twice.
struct EconomyTest : PlayerFixture, testing::WithParamInterface<int>
{
    std::mt19937 dice{static_cast<uint32_t>(GetParam())};
    Ledger ledger;

    int Draw(int least, int most) { return std::uniform_int_distribution(least, most)(dice); }

    void PlayLevel()
    {
        if (!Energy().IsInNoConsumeStatus()) Player().SetReadyToMinusLive(true);
        ledger.AddLives(Energy().IsInNoConsumeStatus() ? 0 : -1);
        if (Draw(0, 1) == 0)
            Energy().CheckThreeMatchGameFail();
        else
            StartGame(); // left in the middle
    }
    void Act()
    {
        int amount = Draw(-200, 220), away = Draw(0, 700);
        switch (Draw(0, 10)) {
        case 0:
            Player().AddCoin(amount, false);
            ledger.coins = std::max(ledger.coins + amount, 0);
            break;
        case 1:
            ItemManager::Instance().GetReward(RewardItem{4, "", amount}, "test", true);
            ledger.lollipops = std::max(ledger.lollipops + amount, 0);
            break;
        case 2:
            ItemManager::Instance().GetReward(RewardItem{1, "", 1}, "test", true);
            ledger.AddLives(1);
            break;
        case 3:
            ItemManager::Instance().GetReward(RewardItem{101, "", away + 1}, "test", true);
            ledger.unlimited += away + 1;
            break;
        case 4:
            ItemManager::Instance().GetReward(RewardItem{106, "", away + 1}, "test", true);
            ledger.step5 += away + 1;
            break;
        case 5:
            Step(9);
            ledger.Pass(0.2);
            break;
        case 6:
            Pause(away);
            ledger.Pass(away);
            break;
        case 7:
            GoAway(away);
            StartGame();
            ledger.Pass(away);
            break;
        default:
            if (Model().LiveCount > 0) PlayLevel();
        }
    }

    // Both may differ by a second or so. Then the ledger takes over the game's time, so that differences don't add up.
    void Compare()
    {
        constexpr double rounding = 1.5;
        EXPECT_EQ(Stored().CoinCount, ledger.coins);
        EXPECT_EQ(Preferences::GetInt("num_candy_boosters_0"), ledger.lollipops);

        double step5 = Energy().Step5LeftTime;
        EXPECT_NEAR(step5, ledger.step5, rounding);
        ledger.step5 = step5;

        double unlimited = Energy().IsInNoConsumeStatus() ? SecondsShown() : 0;
        EXPECT_NEAR(unlimited, ledger.unlimited, rounding);
        ledger.unlimited = unlimited;
        if (unlimited > 0) return; // the refill can only be seen when this time is over
        ledger.AddLives(0);

        Ledger actual = ledger;
        actual.lives = Stored().LiveCount;
        actual.refill = Energy().ShowCD() ? SecondsShown() : 0;
        EXPECT_NEAR(actual.LifeTime(), ledger.LifeTime(), rounding);
        ledger = actual;
    }
    double SecondsShown() const
    {
        std::string clock = Energy().CountDown(); // "04:59"
        size_t colon = clock.find(':');
        return std::stoi(clock.substr(0, colon)) * 60 + std::stoi(clock.substr(colon + 1)) + 0.5;
    }
};

TEST_P(EconomyTest, NothingIsLostOrGivenTwice)
{
    for (int step = 0; step < 1000 && !HasFailure(); ++step) {
        SCOPED_TRACE("step " + std::to_string(step));
        Act();
        Compare();
    }
}
INSTANTIATE_TEST_SUITE_P(Seeds, EconomyTest, testing::Range(1, 4));

} // namespace NerioGame
