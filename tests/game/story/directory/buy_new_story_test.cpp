/*
 * Exercises the dialog that sells a story for diamonds or for an advert. Each test opens it
 * through Offer with a chosen balance, calls a button's handler, waits until the dialog has closed
 * and then compares the unlock count with the diamonds left.
 */
#include "device/desktop/desktop_adverts.h"
#include "engine/ui/button.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/story/directory/buy_new_story_dialog.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

// For 60 diamonds
class BuyNewStoryTest : public GameTest
{
protected:
    static constexpr auto form = UIFormType::BuyNewStoryDialog;

    void Offer(int diamonds)
    {
        StartAtHome();
        Player().DiamondCount = diamonds;
        NewStoryData data{.Title = "Table for Two", .Content = "-1.0", .BgName = "-1.0", .DiamondCount = 60};
        // Counts instead of setting a flag, so that a second unlock would show as 2.
        data.UnlockSuccess = Bind(this, [this] { ++unlocked; });
        UIExtension::OpenUIForm(form, data);
        Run(0.7);
    }
    static UserModel& Player() { return ProxyManager::userProxy()->Model(); }
    static Ref<BuyNewStoryDialog> Dialog() { return UIExtension::Get<BuyNewStoryDialog>(form); }

    int unlocked = 0;
};

TEST_F(BuyNewStoryTest, TwoTapsPayOnce)
{
    // 130 would cover two payments: a second charge would leave 10 instead of 70.
    Offer(130);
    EXPECT_TRUE(Element("BuyNewStoryDialog/ribbon/title"));
    EXPECT_FALSE(Element("BuyNewStoryDialog/introduction"));
    Dialog()->OnClickDiamondBtn();
    Dialog()->OnClickDiamondBtn();
    RunUntil([] { return !IsOpen(form); }, 5);
    Run(2);
    EXPECT_EQ(unlocked, 1);
    EXPECT_EQ(Player().DiamondCount, 70);
}

TEST_F(BuyNewStoryTest, WithTooFewDiamondsTheShopOpensFirst)
{
    Offer(59);
    Dialog()->OnClickDiamondBtn();
    Run(0.5);
    ASSERT_TRUE(IsOpen(UIFormType::ShopDialog));
    EXPECT_EQ(unlocked, 0);
    // The purchase goes on by itself once the shop closes, so the missing diamond has to be there
    // before that.
    Player().DiamondCount = 60;
    UIExtension::CloseUIForm(UIFormType::ShopDialog);
    RunUntil([] { return !IsOpen(form); }, 5);
    EXPECT_EQ(unlocked, 1);
    EXPECT_EQ(Player().DiamondCount, 0);
}

TEST_F(BuyNewStoryTest, AnAdvertOpensItWithoutDiamonds)
{
    Offer(60);
    // The advert's end is queued before the tap that asks for it. The player could afford the
    // story, so an unchanged 60 shows that this way costs no diamonds.
    device::DesktopAdverts::Current().ends.Add(device::AdvertEnd::Rewarded, 1);
    Dialog()->OnClickAdBtn();
    RunUntil([] { return !IsOpen(form); }, 10);
    EXPECT_EQ(unlocked, 1);
    EXPECT_EQ(Player().DiamondCount, 60);
}

} // namespace
} // namespace NerioGame
