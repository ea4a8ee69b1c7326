/*
 * Plays the shop dialog and the discount store as a player would: a test starts at home, queues
 * the store's answer to a purchase, taps an element by its path, lets game time run, and then
 * reads texts, forms and managers. The answer has to be queued before the tap that buys. Time has
 * to run after a tap or an opening so that the forms can finish what it began.
 */
#include "game/shop/store/shop_dialog.h"

#include "device/desktop/desktop_store.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/store/discount_store_dialog.h"
#include "game/shop/store/shop_manager.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/bought.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using device::DesktopStore;
using device::PurchaseStatus;

constexpr int starter = 2;

class ShopDialogTest : public GameTest
{
protected:
    // A missing element gives "-", so a comparison fails with a readable value instead of
    // dereferencing null. An element that is found must carry a Text, as that isn't checked.
    static std::string TextAt(std::string_view path)
    {
        auto element = Element(path);
        return element ? element->Get<Text>()->GetText() : "-";
    }
    void OpenShop()
    {
        UIExtension::OpenUIForm(UIFormType::ShopDialog);
        Run(0.5);
    }
};

TEST_F(ShopDialogTest, TheStarterComesFirstAndLeavesWhenItIsBought)
{
    StartAtHome();
    OpenShop();
    EXPECT_EQ(TextAt("ShopDialog/special/title"), "Starter offer");
    EXPECT_EQ(TextAt("ShopDialog/special/trays/diamonds/number"), "7,500");
    EXPECT_EQ(TextAt("ShopDialog/special/former"), "$9.99");
    EXPECT_EQ(TextAt("ShopDialog/gems/1/number"), "1,000");

    DesktopStore::Current().answers.Add(PurchaseStatus::Bought);
    Tap("ShopDialog/special/buy");
    Run(0.5);
    // The balance equals the pack's 7,500, which holds because the player starts without diamonds.
    EXPECT_EQ(ProxyManager::userProxy()->Model().DiamondCount, 7500);
    EXPECT_EQ(ShopManager::Instance().GetPurchaseCount(starter), 1);
    EXPECT_EQ(TextAt("ShopDialog/special/title"), "Endless lives");
}

TEST_F(ShopDialogTest, WithoutOffersItOpensAtTheDiamonds)
{
    StartAtHome();
    // With the starter gone, the lives pack is the last special offer, so buying it below empties
    // the offers tab and the next opening starts at the diamonds.
    BoughtBefore(starter);
    DesktopStore::Current().answers.Add(PurchaseStatus::Bought);
    OpenShop();
    EXPECT_TRUE(Element("ShopDialog/tabs/offers/on"));
    Tap("ShopDialog/special/buy"); // lives
    Run(0.5);
    EXPECT_TRUE(ShopManager::Instance().HasBoughtLivesPackToday());
    EXPECT_FALSE(Element("ShopDialog/special"));
    UIExtension::CloseUIForm(UIFormType::PurchaseSuccessDialogExp);
    UIExtension::CloseUIForm(UIFormType::ShopDialog);
    Run(0.5);
    OpenShop();
    EXPECT_TRUE(Element("ShopDialog/tabs/diamonds/on"));
    Tap("ShopDialog/tabs/offers");
    Run(0.5);
    EXPECT_FALSE(Element("ShopDialog/tabs/offers/on"));
    EXPECT_TRUE(IsOpen(UIFormType::GlobalToast));
}

TEST_F(ShopDialogTest, TheFirstDiamondsOfADayAreFreeAndTheNextHaveToWait)
{
    StartAtHome();
    EXPECT_TRUE(Element("MainPageUI/IAPHomeEntrance/dot"));
    Tap("MainPageUI/IAPHomeEntrance");
    Run(0.5);
    EXPECT_EQ(TextAt("ShopDialog/free/take/label"), "Free");
    Tap("ShopDialog/free/take");
    Run(2.1);
    // The wait is 600 seconds from the taking, and about two of them have passed.
    EXPECT_EQ(TextAt("ShopDialog/free/wait/label"), "598s");
    EXPECT_FALSE(Element("ShopDialog/free/take"));
    EXPECT_FALSE(Element("MainPageUI/IAPHomeEntrance/dot"));
    UIExtension::Get<ShopDialog>(UIFormType::ShopDialog)->FreeAdDiamond(); // too early: these must still wait
    EXPECT_EQ(ShopManager::Instance().FreeDiamondsTaken(), 1);
    // Moves the wall clock past the whole wait without running frames; the dialog shows the change
    // after the next Run.
    wallClock.utc.ticks += 600 * TimeSpan::ticksPerSecond;
    Run(1.1);
    EXPECT_EQ(TextAt("ShopDialog/free/take/label"), "Free (9)");
    EXPECT_TRUE(Element("ShopDialog/free/take/clip"));
}

TEST_F(ShopDialogTest, TheDiscountStoreClosesWhenItsLastOfferIsBought)
{
    StartAtHome();
    int closed = 0;
    // Counts the closings, so that a callback that is lost or called twice shows up.
    Action<> onClose = Bind(this, [&closed] { ++closed; });
    UIExtension::OpenUIForm(UIFormType::DiscountStoreDialog, DiscountStoreDialog::Data{1, false, onClose});
    Run(1);
    EXPECT_EQ(TextAt("DiscountStoreDialog/buy/label"), "$1.99");
    DesktopStore::Current().answers.Add(PurchaseStatus::Bought);
    Tap("DiscountStoreDialog/buy");
    Run(1);
    EXPECT_FALSE(IsOpen(UIFormType::DiscountStoreDialog));
    EXPECT_EQ(closed, 1);
    EXPECT_TRUE(IsOpen(UIFormType::PurchaseSuccessDialogExp));
    UIExtension::CloseUIForm(UIFormType::PurchaseSuccessDialogExp);
    Run(1);
    // Nothing is left to offer now, so the form doesn't stay open. Its callback must still come,
    // or whoever waits for the closing would wait forever; hence two closings in the end.
    UIExtension::OpenUIForm(UIFormType::DiscountStoreDialog, DiscountStoreDialog::Data{1, false, onClose});
    Run(1);
    EXPECT_FALSE(IsOpen(UIFormType::DiscountStoreDialog));
    EXPECT_EQ(closed, 2);
}

} // namespace
} // namespace NerioGame
