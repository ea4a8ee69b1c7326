/*
 * Plays the piggy bank from its first win to the sale and the next pig. Wins fill it by 400
 * diamonds and 80 coins each until it is full, and then a sale of two days begins, with one last
 * chance after it and a new pig a day later. The tests move the wall clock instead of waiting, and
 * build the manager anew where a start of the game matters. Purchases go through the real dialogs,
 * with the store's answer lined up beforehand.
 */
#include "game/events/piggy_bank/piggy_bank_dialog.h"

#include "device/desktop/desktop_store.h"
#include "engine/io/preferences.h"
#include "game/data/rows/dr_shop.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/framework/constant.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/store/shop_manager.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using MatchGame::Common::PuzzleMatchManager;

// At home, at level 20, with an empty piggy bank. It holds 8,000 diamonds or 2,000 coins.
struct PiggyBankTest : GameTest
{
    PiggyBankTest()
    {
        Preferences::SetInt("next_level", 20);
        StartAtHome();
    }
    static PiggyBankManager& Manager() { return PiggyBankManager::Instance(); }
    // Adds only the progress of the bank. The player's level stays as it is, so a test that needs
    // another level has to set it.
    static void Win(int levels)
    {
        for (int i = 0; i < levels; ++i) Manager().LevelSuccessAddProgress();
    }
    void Pass(int seconds) { wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(seconds); }
    // Does what a start of the game does for the bank: the old manager goes, and the new one reads
    // the saved state and compares it with the clock.
    static void StartAnew()
    {
        PiggyBankManager::DestoryInstance();
        Manager().Init();
    }
    void Open(std::string source = "")
    {
        UIExtension::OpenUIForm(UIFormType::PiggyBankDialog, PiggyBankDialogData{std::move(source)});
        Run(1.5);
    }
    void Buy(std::string_view button)
    {
        // The answer has to be there before the tap that asks for it. The success dialog is closed
        // afterwards, so that it doesn't cover the next tap.
        device::DesktopStore::Current().answers.Add(device::PurchaseStatus::Bought);
        Tap(button);
        Run(3);
        Tap("PurchaseSuccessDialogExp/button");
        Run(2);
    }
};

TEST_F(PiggyBankTest, TwentyWinsFillItForASaleOfTwoDays)
{
    Win(19);
    EXPECT_FALSE(Manager().Data().isFull);
    // The twentieth win fills the bank and the one after it adds nothing: the coins stay at 20
    // times 80, which is 1,600, and not 1,680.
    Win(2);
    EXPECT_TRUE(Manager().Data().isFull);
    EXPECT_TRUE(Manager().afterFull);
    EXPECT_EQ(Manager().Data().diamonds, 8000);
    EXPECT_EQ(Manager().Data().coins, 1600);
    EXPECT_EQ(Manager().GetRemainTime(), 172800);
    EXPECT_TRUE(Manager().CanAutoPopup());
    // Below its level the bank is hidden even though it is full and its sale runs.
    PuzzleMatchManager::SetCurrentLevel(14);
    EXPECT_FALSE(Manager().HasPiggyBank());
    EXPECT_FALSE(Manager().CanAutoPopup());
}

TEST_F(PiggyBankTest, OneThatHoldsMoreThanANewVersionSellsIsFullWithTheNextWin)
{
    // Twelve wins make 4,800 diamonds, more than the 4,000 that the changed pack holds. The start
    // alone doesn't declare the bank full, so the sale begins with a win.
    Win(12);
    ShopManager::Instance().GetShopRow(PiggyBankManager::commonShopId)->Reward = "2:4000,3:2000";
    StartAnew();
    EXPECT_FALSE(Manager().Data().isFull);
    Win(1);
    EXPECT_TRUE(Manager().Data().isFull);
}

TEST_F(PiggyBankTest, ALastChanceComesOnceAndADayLaterANewPig)
{
    Win(20);
    // One second of the sale is left, so the bank is still there and the last chance has to wait.
    Pass(172799);
    EXPECT_TRUE(Manager().HasPiggyBank());
    EXPECT_FALSE(Manager().CheckAndShowPopupLastBuyTips());
    Pass(1);
    EXPECT_FALSE(Manager().HasPiggyBank());
    EXPECT_TRUE(Manager().CheckAndShowPopupLastBuyTips());
    // Asking has used the chance up, so a second call finds none.
    EXPECT_FALSE(Manager().CheckAndShowPopupLastBuyTips());
    // One second short of a day after the sale, a start still finds the old full pig. The next
    // second brings an empty one.
    Pass(86399);
    StartAnew();
    EXPECT_TRUE(Manager().Data().isFull);
    Pass(1);
    StartAnew();
    EXPECT_FALSE(Manager().Data().isFull);
    EXPECT_EQ(Manager().Data().diamonds, 0);
    EXPECT_TRUE(Manager().HasPiggyBank());
}

TEST_F(PiggyBankTest, EachPackIsSoldOnceAndBothEndTheSale)
{
    int changes = 0;
    EventManager::Instance().AddEventListener(Constant::Event::MoneyBoxStatusChanged, Bind(this, [&] { ++changes; }));
    Win(20);
    Open();
    Buy("PiggyBankDialog/commonShop/buy");
    EXPECT_EQ(ProxyManager::userProxy()->Model().DiamondCount, 8000);
    // The first purchase leaves the sale running for the other pack. The leeway of 100 seconds
    // covers the time spent in the dialogs.
    EXPECT_GT(Manager().GetRemainTime(), 172700);
    EXPECT_FALSE(Element("PiggyBankDialog/commonShop/buy"));
    EXPECT_TRUE(Element("PiggyBankDialog/commonShop/bought"));
    EXPECT_EQ(changes, 1);

    Buy("PiggyBankDialog/highLevelShop/buy");
    EXPECT_FALSE(IsOpen(UIFormType::PiggyBankDialog));
    // The better pack adds 16,000 diamonds to the 8,000 of the common one.
    EXPECT_EQ(ProxyManager::userProxy()->Model().DiamondCount, 24000);
    EXPECT_EQ(Manager().GetRemainTime(), 0);
    EXPECT_FALSE(Element("MainPageUI/moneyBoxCell"));
    Pass(10);
    // With both packs sold there is nothing left to offer, so no last chance may follow although
    // time goes on.
    EXPECT_FALSE(Manager().CheckAndShowPopupLastBuyTips());
}

TEST_F(PiggyBankTest, TheLastChanceShowsTheBetterPackAndLetsThePlayerLookFirst)
{
    Win(20);
    Pass(172800);
    Open("lastBuyTips");
    EXPECT_TRUE(Element("PiggyBankDialog/highLevelShop/buy"));
    for (auto hidden : {"commonShop", "closeButton", "objCountDown"})
        EXPECT_FALSE(Element(std::string("PiggyBankDialog/") + hidden)) << hidden;
    // The button to give up is there from the start but has no size. It reaches full size only
    // after a while, so the player sees the pack first.
    EXPECT_EQ(Element("PiggyBankDialog/btnGiveUp")->LocalScale().x, 0);
    Run(1.5);
    EXPECT_EQ(Element("PiggyBankDialog/btnGiveUp")->LocalScale().x, 1);
    Buy("PiggyBankDialog/highLevelShop/buy");
    EXPECT_FALSE(IsOpen(UIFormType::PiggyBankDialog));
}

TEST_F(PiggyBankTest, AFullOneThatTheShopDoesNotSellIsNotShown)
{
    Win(20);
    // Without the rows of the shop there is no pack to sell, and the full bank must not open a
    // dialog that has nothing to offer.
    GameEntry::DataTable()->Unload(typeid(DRShop));
    Open();
    EXPECT_FALSE(IsOpen(UIFormType::PiggyBankDialog));
}

TEST_F(PiggyBankTest, AnEmptyOneSendsThePlayerToTheNextLevel)
{
    Win(3);
    Open();
    // Three wins at 400 diamonds each make the 1,200.
    EXPECT_EQ(Element("PiggyBankDialog/objCollectState/diamonds")->GetBelow<Text>()->GetText(), "1,200/8,000");
    Tap("PiggyBankDialog/more");
    Run(1);
    // The tips lie over the bank's dialog and must be closed before its play button can be tapped.
    Tap("MoneyBoxTipsDialog/closeButton");
    Run(0.5);
    EXPECT_FALSE(IsOpen(UIFormType::MoneyBoxTipsDialog));
    Tap("PiggyBankDialog/playButton");
    Run(1);
    EXPECT_FALSE(IsOpen(UIFormType::PiggyBankDialog));
    EXPECT_TRUE(IsOpen(UIFormType::LevelGoalDialog));
}

} // namespace
} // namespace NerioGame
