/*
 * Checks what a win pays and how its dialog leads on: the wheel for diamonds, doubled coins, the
 * share of members, the chest and the progress of events. Win opens the dialog, and the tests then
 * wait for a Status or for the exits. Payment comes only when an exit is taken, the dialog is
 * closed or the debts are paid, so Balances shows the old amounts while the exits are waiting. The
 * field dialog refers to the latest win.
 */
#include "app/data_table.h"
#include "device/desktop/desktop_adverts.h"
#include "engine/core/clock.h"
#include "engine/core/input.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/match3/dialogs/success/level_success_dialog_v2.h"
#include "game/match3/dialogs/success/level_success_exits.h"
#include "game/player/owed_proxy.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "tests/game/match3/dialogs/level_dialogs_test.h"
#include "tests/harness/game/belongings.h"

#include <gmock/gmock.h>

namespace NerioGame {
namespace {

using namespace engine;
using device::AdvertEnd;
using Status = LevelSuccessDialog::Status;

// The player has 100 coins and no diamonds.
struct LevelSuccessDialogTest : LevelDialogsTest
{
    LevelSuccessDialogTest()
    {
        BusinessManager::Instance().Init();
        Run(2);
    }
    LevelSuccessDialogV2& Win(int level, int diamonds = 0, bool bonusLevel = false, int coins = 200)
    {
        // The player already stands one level further than the one that was won.
        PlayLevel(level + 1);
        LevelSuccessDialogData data;
        data.levelNum = level;
        data.bonusLevel = bonusLevel;
        data.RewardCoinCount = coins;
        data.RewardDiamondCount = 0;
        data.RewardMoneyCount = 50;
        data.extraRewardDiamondCount = diamonds;
        // The gains of events are taken in before the dialog opens, so the managers hold the new
        // values while it still shows the progress towards them.
        data.events = LevelEventGains::TakeIn(level, bonusLevel);
        LevelSuccessDialog::OpenLevelSuccessPopup(data);
        Settle();
        dialog = UIExtension::Get<LevelSuccessDialogV2>(UIFormType::LevelSuccessDialogExp);
        return *dialog;
    }
    void RunUntil(Status status)
    {
        // A lambda isn't a Status, so this calls the template below and not itself.
        RunUntil([&] { return dialog->CurrentStatus() == status; });
    }
    void RunUntilExits()
    {
        RunUntil([&] { return dialog->HasExits(); });
    }
    void RunUntilEvents()
    {
        RunUntil([&] { return dialog->Find("activityBar/cells")->IsActive(); });
    }
    template<class Condition> void RunUntil(Condition condition)
    {
        // 1350 steps are the limit. The condition is asked once more afterwards, so a wait in vain
        // fails the test instead of hanging it.
        for (int i = 0; i < 45 * 30 && !condition(); ++i) Step();
        ASSERT_TRUE(condition());
    }
    PiggyBankManager& BeginPiggyBank()
    {
        Files::Write(content / "Shop.txt", "|24|||4.99|9.99|piggy|piggy|4|0|||||||2:800,3:2000|0|5\n");
        GameEntry::DataTable()->Load(*app::RowClass::Find("DRShop"), "", "Assets/Shop.txt");
        // Lets the table load before the piggy bank is set up.
        Settle();
        PiggyBankManager::Instance().Init();
        return PiggyBankManager::Instance();
    }
    std::string Balances() const
    {
        return Format("{0} coins, {1} diamonds, {2} money", Player().CoinCount, Player().DiamondCount,
                      Player().MoneyCount);
    }

    device::DesktopAdverts& adverts = device::DesktopAdverts::Current();
    Ref<LevelSuccessDialogV2> dialog;
};

TEST_F(LevelSuccessDialogTest, DiamondsOfTheBoardAreMultipliedForAnAdvert)
{
    Win(27, 3);
    EXPECT_EQ(TextOf(*dialog, "Panel/winnings/diamondcell/count"), "?");
    RunUntil(Status::Spin);
    Run(0.8); // the pointer starts when the dialog is open, and takes a second from end to end
    adverts.ends.Add(AdvertEnd::Rewarded, 1);
    Tap(*dialog, "SpinArea/ClickDoubleBtn");
    RunUntilExits();
    // The tap came when the pointer was near the middle, where the factor is 10: 3 diamonds become
    // 30. They are only shown so far, as the next line proves.
    EXPECT_EQ(TextOf(*dialog, "Panel/winnings/diamondcell/count"), "+30");
    EXPECT_EQ(Balances(), "100 coins, 0 diamonds, 0 money");

    // Three ways out in a row must pay once: 100 + 200 coins, 0 + 30 diamonds and 50 money.
    dialog->OnClickNextBtn();
    dialog->OnClickNextBtn();
    dialog->BackToDressUp();
    Run(3);
    EXPECT_EQ(Balances(), "300 coins, 30 diamonds, 50 money");
    Settle();
    EXPECT_FALSE(dialog->IsOpen());
    EXPECT_TRUE(IsOpen(UIFormType::LevelGoalDialog));
}

TEST_F(LevelSuccessDialogTest, WhoTakesOnlyTheCoinsGetsNoLateDiamonds)
{
    Win(27, 3);
    RunUntil(Status::Spin);
    // The reward comes after 2 seconds, but the player settles for the coins after 1. The advert's
    // end falls into the wait of 3 seconds below and must change nothing.
    adverts.ends.Add(AdvertEnd::Rewarded, 2);
    Tap(*dialog, "SpinArea/ClickDoubleBtn");
    Run(1);
    dialog->ClickNormalBtn();
    RunUntilExits();
    Run(3);
    dialog->OnClickNextBtn();
    Run(3);
    EXPECT_EQ(Balances(), "300 coins, 0 diamonds, 50 money");
}

TEST_F(LevelSuccessDialogTest, TheFirstWheelIsFreeAndWithoutDiamondsThereIsNone)
{
    Win(1, 2);
    RunUntil(Status::Spin);
    EXPECT_FALSE(dialog->Find("SpinArea/spinNormalBtn")->IsActive());
    Run(0.8);
    dialog->ClickDoubleBtn();
    // No advert was prepared: at level 1 the click counts at once, and 2 diamonds times 10 make
    // 20.
    EXPECT_EQ(TextOf(*dialog, "Panel/winnings/diamondcell/count"), "+20");
    UIExtension::CloseUIForm(*dialog); // the game closes the dialog: the win is paid all the same
    EXPECT_EQ(Balances(), "300 coins, 20 diamonds, 50 money");

    // This win has no diamonds, so the dialog has nothing to multiply and goes straight to
    // Continue.
    Win(27);
    EXPECT_EQ(dialog->CurrentStatus(), Status::Continue);
}

TEST_F(LevelSuccessDialogTest, WhatAnEndedGameOwesIsPaidOnce)
{
    Win(27, 3);
    RunUntil(Status::Spin);
    Run(0.8);
    adverts.ends.Add(AdvertEnd::Rewarded);
    dialog->ClickDoubleBtn();
    RunUntilExits();
    dialog->OnClickNextBtn();
    Run(0.3);
    ProxyManager::owedProxy()->PayAll(); // as the next start does, with the flights still in the air
    EXPECT_EQ(Balances(), "300 coins, 30 diamonds, 50 money");
    // The flights end now. What they carry has been paid already, so neither they nor a second
    // PayAll may add to it.
    Run(3);
    ProxyManager::owedProxy()->PayAll();
    EXPECT_EQ(Balances(), "300 coins, 30 diamonds, 50 money");
}

TEST_F(LevelSuccessDialogTest, CoinsOfABonusLevelAreDoubledForAnAdvert)
{
    Win(27, 0, true, 200);
    EXPECT_EQ(dialog->CurrentStatus(), Status::Continue); // 200 coins are so many that they aren't doubled
    // Closing pays this win too, so its 200 coins and 50 money are part of the sum at the end.
    UIExtension::CloseUIForm(*dialog);

    Win(27, 0, true, 199);
    EXPECT_EQ(dialog->CurrentStatus(), Status::CoinAd);
    // An advert that can't be shown leaves the offer standing, so the player can try again.
    adverts.ends.Add(AdvertEnd::ShowFailed);
    dialog->OnCoinAdBtnClick();
    Run(1.5);
    EXPECT_EQ(dialog->CurrentStatus(), Status::CoinAd);
    adverts.ends.Add(AdvertEnd::RewardedAfterClose);
    dialog->OnCoinAdBtnClick();
    RunUntilExits();
    dialog->OnClickNextBtn();
    Run(3);
    // 100 at the start, 200 from the first win and 2 * 199 from the second make 698 coins. Each
    // win brings 50 money.
    EXPECT_EQ(Balances(), "698 coins, 0 diamonds, 100 money");
}

TEST_F(LevelSuccessDialogTest, VipsGetTheirShareWhateverTheySee)
{
    GlobalVipDataManager::Instance().StartNewVip();
    Win(27, 3, false, 304);
    RunUntil(Status::Spin);
    // A quarter of 304 is 76, which makes 380, and 480 with the 100 from the start. The dialog
    // still shows +304 at this time and adds the share later.
    EXPECT_EQ(Belongings()[Constant::Item::Coin], 480); // the coins are hers already, should the game end here
    Run(0.8);
    GlobalVipDataManager::Instance().hasDiamondVip = true; // members need no advert
    dialog->ClickDoubleBtn();
    dialog->ClickNormalBtn(); // a second finger, at the same time
    EXPECT_EQ(TextOf(*dialog, "Panel/winnings/coincell/count"), "+304");
    RunUntilExits();
    EXPECT_EQ(TextOf(*dialog, "Panel/winnings/coincell/count"), "+380"); // the club adds a quarter
    dialog->OnClickNextBtn();
    Run(3);
    // 3 diamonds times 10 make 30. A quarter more would be 37.5, and the fraction is dropped.
    EXPECT_EQ(Balances(), "480 coins, 37 diamonds, 50 money");
}

TEST_F(LevelSuccessDialogTest, AHardLevelLeadsToTheNextByWayOfAChest)
{
    Win(24);
    EXPECT_EQ(dialog->CurrentStatus(), Status::TapToGet);
    RunUntilExits();
    // The second tap must neither pay again nor disturb the chest that the first one leads to.
    Tap(*dialog, "TapToGetArea");
    Tap(*dialog, "TapToGetArea");
    Run(3);
    EXPECT_EQ(Balances(), "300 coins, 0 diamonds, 50 money");
    ASSERT_TRUE(IsOpen(UIFormType::LuckyChestBoxDialog));

    // Without lives, the claim below must lead to the refill dialog and not to the goals of the
    // next level.
    Player().LiveCount = 0;
    auto chest = UIExtension::GetUIForm(UIFormType::LuckyChestBoxDialog);
    Run(1);
    Tap(*chest, "tapToOpen");
    Run(2);
    Tap(*chest, "bottomBtns/claim");
    Run(3);
    Settle();
    // The chest adds 50 coins to the 300 from the win.
    EXPECT_EQ(Balances(), "350 coins, 0 diamonds, 50 money");
    EXPECT_FALSE(IsOpen(UIFormType::LevelGoalDialog));
    auto lives = UIExtension::GetUIForm(UIFormType::RefillLiveDialog);
    ASSERT_TRUE(lives);
    ProxyManager::userProxy()->AddLive(1);
    Tap(*lives, "panel/playButton");
    Settle();
    auto next = UIExtension::GetUIForm(UIFormType::LevelGoalDialog);
    ASSERT_TRUE(next);
    EXPECT_THAT(TextOf(*next, "Panel/bg/titleBg"), testing::EndsWith(" 25"));
    EXPECT_TRUE(next->Find("dim/coinDiamondBar")->IsActive()); // as after a win
}

TEST_F(LevelSuccessDialogTest, TheWaysOnComeAfterTheProgressOfEvents)
{
    auto& piggyBank = BeginPiggyBank();
    for (int wins = 1; wins <= 2; ++wins) {
        Win(27);
        EXPECT_EQ(piggyBank.Data().coins, 80 * wins);
        RunUntilEvents();
        Run(0.5);
        // The manager has the new sum at once, but the cell starts from the old one: 0 at the
        // first win and 80 at the second.
        EXPECT_EQ(TextOf(*dialog, "activityBar/cells/moneyBoxSuccessCell/dlg/coins"), std::to_string(80 * (wins - 1)));
        Run(1);
        // The progress is still being shown, and the exits have to wait for its end.
        EXPECT_FALSE(dialog->HasExits());
        RunUntilExits();
        EXPECT_EQ(TextOf(*dialog, "activityBar/cells/moneyBoxSuccessCell/dlg/diamonds"),
                  wins == 1 ? "400" : "<NoKey>30426");
        EXPECT_EQ(StreakWinManager::Instance().SecondsLeft(), 0); // at this level, the streak hasn't begun
        float top = dialog->Find("ContinueArea/NextButton")->Rect()->WorldCorners()[1].y;
        EXPECT_LE(top, dialog->Find("activityBar")->Rect()->WorldCorners()[0].y); // the buttons don't cover the events
        UIExtension::CloseUIForm(*dialog);
    }
    EXPECT_TRUE(piggyBank.Data().isFull);
}

TEST_F(LevelSuccessDialogTest, ATapHurriesTheProgressOfEvents)
{
    BeginPiggyBank();
    double seconds[2]{};
    // The flag is also the index: seconds[0] is the time without a tap and seconds[1] the time
    // with one. Both passes take the same steps, so they can be compared.
    for (bool taps : {false, true}) {
        Win(27);
        RunUntilEvents();
        // Real time is taken because game time would follow a change of Clock::Scale and could
        // hide the difference.
        double begin = Clock::RealNow();
        Input::PointerChanged(0, taps);
        Step();
        Input::PointerChanged(0, false);
        RunUntilExits();
        seconds[taps] = Clock::RealNow() - begin;
        Step();
        // The hurry must end with the progress, or the rest of the game would go on at another
        // speed.
        EXPECT_EQ(Clock::Scale(), 1);
        UIExtension::CloseUIForm(*dialog);
    }
    EXPECT_LT(seconds[true], 0.6 * seconds[false]);
}

TEST_F(LevelSuccessDialogTest, ThePointerMultipliesByItsPlace)
{
    struct Case
    {
        float x;
        int factor;
    };
    // The sign doesn't matter, and each limit belongs to the higher factor: a distance up to 28
    // gives 10, up to 80 gives 8, and 80.5 gives 5.
    for (Case expected : {Case{28, 10}, {28.5f, 8}, {80, 8}, {80.5f, 5}, {-28, 10}, {-80, 8}, {-80.5f, 5}})
        EXPECT_EQ(SuccessWheel::DoubledMultipe(expected.x), expected.factor) << expected.x;
}

} // namespace
} // namespace NerioGame
