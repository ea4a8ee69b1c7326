/*
 * Covers the lucky wheel from its turning to its prize. One test follows the bare angle of
 * WheelTurn, another draws slots from the manager without a dialog, and the rest play with the
 * dialog at level 12. A spin takes 300 diamonds at the tap, but the prize waits as a debt until
 * the player collects it, doubles it with an advert or closes the wheel. The first spin is settled
 * and brings 200 coins, which the sums in the dialog tests rest on.
 */
#include "game/events/lucky_spin/lucky_spin_dialog.h"

#include <map>

#include "device/desktop/desktop_adverts.h"
#include "game/events/lucky_spin/lucky_spin_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/booster_inventory.h"
#include "game/player/owed_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using MatchGame::Common::PuzzleMatchManager;
using Status = LuckySpinDialog::SpinStatus;

TEST(WheelTurnTest, StopsWithItsSlotOnTop)
{
    EXPECT_GE(WheelTurn::duration, 5.1f);
    EXPECT_LE(WheelTurn::duration, 11.7f);
    for (int slot = 0; slot < 8; ++slot) {
        for (float from : {0.0f, -3215.0f, 90.0f}) {
            WheelTurn turn(from, slot);
            float end = turn.AngleAt(WheelTurn::duration);
            // Each of the eight slots spans 45 degrees, and full turns don't count. For slot 3 the
            // target is 135, so an end at -1305 fits, being four turns away.
            EXPECT_NEAR(std::remainder(end - 45.0f * static_cast<float>(slot), 360.0f), 0, 0.1) << slot;
            float before = from;
            for (float at = 0.1f; at < WheelTurn::duration; at += 0.1f) {
                // The angle must fall with each step, so the wheel never halts early or swings
                // back.
                EXPECT_LT(turn.AngleAt(at), before) << at;
                before = turn.AngleAt(at);
            }
        }
    }
}

struct LuckySpinTest : GameTest
{
    LuckySpinTest()
    {
        StartAtHome();
        PuzzleMatchManager::SetCurrentLevel(12);
    }
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    static LuckySpinManager& Manager() { return LuckySpinManager::Instance(); }
    // Makes the given spin the next one and returns its slot. DoSpin has to call back before it
    // returns, otherwise the result is -1.
    static int Draw(int spin)
    {
        GameEntry::Setting()->SetInt("LuckySpinCount", spin - 1);
        // A spin leaves its prize as a debt. Without this, thousands of draws would pile them up.
        ProxyManager::owedProxy()->Model().debts.clear();
        int drawn = -1;
        Manager().DoSpin(Bind(&Manager(), [&drawn](int slot) { drawn = slot; }));
        return drawn;
    }
    LuckySpinDialog& Open(int diamonds)
    {
        Player().DiamondCount = diamonds;
        Player().CoinCount = 0;
        UIExtension::OpenUIForm(UIFormType::LuckySpinDialog, LuckySpinDialog::fromEntry);
        Run(1);
        return *UIExtension::Get<LuckySpinDialog>(UIFormType::LuckySpinDialog);
    }
};

TEST_F(LuckySpinTest, SomeSpinsAreSettledAndTheOthersFollowTheOdds)
{
    for (auto [spin, slot] : std::map<int, int>{{1, 2}, {5, 2}, {10, 2}, {30, 2}, {20, 5}, {50, 5}, {70, 5}, {100, 0}})
        EXPECT_EQ(Draw(spin), slot) << spin;
    // Chances in percent, by slot. They add up to 100.
    constexpr int chances[] = {2, 17, 10, 19, 19, 18, 4, 11};
    std::map<int, int> drawn;
    for (int i = 0; i < 10000; ++i) ++drawn[Draw(200)];
    // Of 10,000 draws, a hundred make one percent. Slot 1 should come about 1,700 times, and 1.5
    // percent either way leaves room for chance.
    for (int slot = 0; slot < 8; ++slot) EXPECT_NEAR(drawn[slot] / 100.0, chances[slot], 1.5) << slot;
}

TEST_F(LuckySpinTest, AllPrizesStandRoundTheHub)
{
    auto wheel = Open(0).Owner().Find("fair/wheel");
    auto slots = wheel->GetAllBelow<LuckySpinCell>();
    ASSERT_EQ(slots.size(), 8u);
    // The cells sit on the hub itself, so turning a cell moves what it shows round the wheel.
    for (auto& slot : slots) EXPECT_NEAR(glm::distance(slot->Owner().Position(), wheel->Position()), 0, 1e-3);
}

TEST_F(LuckySpinTest, WhoCantPayIsLedToTheShop)
{
    // One diamond short of the price, and the failed try must not take the others.
    Open(299);
    Tap("LuckySpinDialog/spin");
    Run(1);
    EXPECT_TRUE(IsOpen(UIFormType::ShopDialog));
    EXPECT_EQ(Player().DiamondCount, 299);
}

TEST_F(LuckySpinTest, ASpinTakesItsPriceAndGivesItsPrizeOnce)
{
    auto& wheel = Open(300);
    Tap("LuckySpinDialog/spin");
    EXPECT_EQ(Player().DiamondCount, 0);
    // The purse is filled again so that a second spin could be paid. If a click during the turn
    // got through, the diamonds would be gone.
    Player().DiamondCount = 300;
    // The clicks come after 3.5 and after 8.5 seconds, and the wheel must ignore both the spin and
    // the close while it is not idle.
    for (double seconds : {3.5, 5.0}) {
        Run(seconds);
        wheel.OnClickSpin();
        wheel.OnCloseClick();
        EXPECT_TRUE(IsOpen(UIFormType::LuckySpinDialog));
        EXPECT_NE(wheel.Status(), Status::Idle);
    }
    EXPECT_EQ(Player().DiamondCount, 300);
    Run(1);
    EXPECT_EQ(wheel.Status(), Status::Idle);
    EXPECT_EQ(Player().CoinCount, 0);

    Tap("LuckySpinDialog/getButton");
    // A second collect and the close after it must not pay the same prize again.
    wheel.OnCollectClick();
    Run(3);
    wheel.OnCloseClick();
    EXPECT_EQ(Player().CoinCount, 200);
}

TEST_F(LuckySpinTest, APrizeThatNobodyTookIsGivenWhenTheWheelCloses)
{
    auto& wheel = Open(300);
    Tap("LuckySpinDialog/spin");
    Run(10);
    wheel.OnCloseClick();
    EXPECT_EQ(Player().CoinCount, 200);
    EXPECT_TRUE(ProxyManager::owedProxy()->Model().debts.empty());
}

TEST_F(LuckySpinTest, AnAdvertDoublesThePrizeAlsoWhenItWasTakenMeanwhile)
{
    for (bool isTaken : {false, true}) {
        auto& wheel = Open(300);
        // The count goes back to zero, so the second pass also gets the settled first spin with
        // its 200 coins.
        GameEntry::Setting()->SetInt("LuckySpinCount", 0);
        Tap("LuckySpinDialog/spin");
        Run(10);
        device::DesktopAdverts::Current().ends.Add(device::AdvertEnd::Rewarded, 2);
        Tap("LuckySpinDialog/adButton");
        Run(0.5);
        // The single prize is collected while the advert runs. The reward then has to add only the
        // missing 200, so both passes end with 400.
        if (isTaken) wheel.OnCollectClick();
        Run(7);
        EXPECT_EQ(Player().CoinCount, 400) << isTaken;
        wheel.OnCloseClick();
        Run(1);
    }
}

TEST_F(LuckySpinTest, TheWheelOpensByItselfOnceAtItsFirstLevel)
{
    UITesting::Set(false);
    PuzzleMatchManager::SetCurrentLevel(13);
    LuckySpinDialog::WhenEntryHome();
    Run(1);
    EXPECT_FALSE(IsOpen(UIFormType::LuckySpinDialog));
    PuzzleMatchManager::SetCurrentLevel(12);
    LuckySpinDialog::WhenEntryHome();
    Run(1);
    ASSERT_TRUE(IsOpen(UIFormType::LuckySpinDialog));
    UIExtension::CloseUIForm(UIFormType::LuckySpinDialog);
    Run(1);
    // The level is still right, but the wheel has already shown itself, so it must stay closed.
    LuckySpinDialog::WhenEntryHome();
    Run(1);
    EXPECT_FALSE(IsOpen(UIFormType::LuckySpinDialog));
}

} // namespace
} // namespace NerioGame
