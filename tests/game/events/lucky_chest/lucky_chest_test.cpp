/*
 * Opens the chest that follows a win and counts the coins it gives: 50 for free, 150 with an
 * advert or a membership. Open empties the purse, shows the dialog and taps the chest open, and
 * each test goes on from there. The free coins are also kept as a debt, so they survive a game
 * that ends early. The callback handed to the dialog raises a counter, which shows that it ends
 * once.
 */
#include "device/desktop/desktop_adverts.h"
#include "game/events/lucky_chest/lucky_chest_box_dialog.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/player/user_proxy.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

struct LuckyChestTest : GameTest
{
    LuckyChestTest() { StartAtHome(); }
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    void Open(int kind = 1, int32_t debt = 0)
    {
        // The purse starts at zero, so what it holds later came from this chest.
        Player().CoinCount = 0;
        LevelSuccessPendingItem chest{Bind(this, [this] { ++ends; }), kind, debt};
        UIExtension::OpenUIForm(UIFormType::LuckyChestBoxDialog, chest);
        Run(1.2);
        Tap("LuckyChestBoxDialog/tapToOpen");
        Run(2);
    }

    int ends = 0;
};

TEST_F(LuckyChestTest, GivesItsFreeCoinsAndEndsOnce)
{
    for (int kind : {1, 5}) {
        Open(kind);
        Tap("LuckyChestBoxDialog/claim");
        // The tap alone pays nothing yet. The coins are in the purse after the wait.
        EXPECT_EQ(Player().CoinCount, 0);
        Run(3);
        EXPECT_EQ(Player().CoinCount, 50);
        EXPECT_FALSE(IsOpen(UIFormType::LuckyChestBoxDialog));
    }
    EXPECT_EQ(ends, 2);
}

TEST_F(LuckyChestTest, HandsOverWhatIsOwedSinceTheWin)
{
    // The debt was made before the dialog opened and its number is passed in. The dialog must
    // settle that one, or the 50 coins would be paid again from the debts.
    Open(1, LuckyChestBoxDialog::OweFreeHeap(1));
    Tap("LuckyChestBoxDialog/claim");
    Run(3);
    EXPECT_EQ(Player().CoinCount, 50);
    EXPECT_TRUE(ProxyManager::owedProxy()->Model().debts.empty());
}

TEST_F(LuckyChestTest, GivesAllAfterAnAdvert)
{
    for (bool isClaimedMeanwhile : {false, true}) {
        SCOPED_TRACE(isClaimedMeanwhile);
        // Both passes share the fixture, so the count of the first must not carry over.
        ends = 0;
        device::DesktopAdverts::Current().ends.Add(device::AdvertEnd::Rewarded, 2);
        Open();
        Tap("LuckyChestBoxDialog/unlock");
        // Here the free coins are claimed while the advert still runs. Its reward must raise the
        // sum to 150, not add 150 to the 50, and the chest must still end once.
        if (isClaimedMeanwhile) Tap("LuckyChestBoxDialog/claim");
        Run(8);
        EXPECT_EQ(Player().CoinCount, 150);
        EXPECT_EQ(ends, 1);
    }
}

TEST_F(LuckyChestTest, GivesWhatWasTakenAlsoWhenItClosesBeforeTheCoinsFly)
{
    device::DesktopAdverts::Current().ends.Add(device::AdvertEnd::Rewarded, 0.1);
    Open();
    Tap("LuckyChestBoxDialog/unlock");
    // The button vanishes when the reward is taken, but the coins are not yet in the purse.
    // Closing at that point must pay them at once.
    RunUntil([] { return !Element("LuckyChestBoxDialog/unlock"); });
    EXPECT_EQ(Player().CoinCount, 0);
    UIExtension::CloseUIForm(UIFormType::LuckyChestBoxDialog);
    EXPECT_EQ(Player().CoinCount, 150);
}

TEST_F(LuckyChestTest, ItsFreeCoinsArePaidThoughTheGameEndsOverIt)
{
    Open();
    // Open passed no debt, so the dialog has made one for its free coins by itself.
    ProxyManager::owedProxy()->PayAll(); // as the next start does
    EXPECT_EQ(Player().CoinCount, 50);
}

TEST_F(LuckyChestTest, MembersNeedNoAdvertFromTheMomentTheyJoin)
{
    Open();
    EXPECT_TRUE(Element("LuckyChestBoxDialog/adIcon"));
    GlobalVipDataManager::Instance().StartNewVip();
    EventManager::Instance().NotifyEvent(Constant::Event::OnBuyVipSuccess);
    EXPECT_FALSE(Element("LuckyChestBoxDialog/adIcon"));
    EXPECT_TRUE(Element("LuckyChestBoxDialog/goldVipIcon"));
    // No advert has been lined up here, so the full 150 coins have to come from the membership.
    Tap("LuckyChestBoxDialog/unlock");
    Run(5);
    EXPECT_EQ(Player().CoinCount, 150);
}

} // namespace
} // namespace NerioGame
