/*
 * Goes through the club screens as a player sees them, from the invitations and the club's pages
 * to gifts, purchases and the places where coins and crystals are shown. Open and CloseAndWait
 * give each form a second to come or go; taps go by element paths, and results are read from the
 * player's model and GlobalVipDataManager. Where a button has already gone, a test calls the
 * dialog's method directly to imitate a late click.
 */
#include "device/desktop/desktop_store.h"
#include "engine/io/preferences.h"
#include "engine/ui/text.h"
#include "game/framework/proxy_manager.h"
#include "game/home/home_entrances.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/shop_manager.h"
#include "game/shop/vip/global_vip_club_open_data.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/shop/vip/screens/global_vip_dialog.h"
#include "game/ui/ui_extension.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using Form = UIFormType;
using MatchGame::Common::PuzzleMatchManager;

struct VipScreensTest : GameTest
{
    static GlobalVipDataManager& Clubs() { return GlobalVipDataManager::Instance(); }
    static UserProxy& Player() { return *ProxyManager::userProxy(); }
    void Open(Form form, const Any& data = {})
    {
        UIExtension::OpenUIForm(form, data);
        Run(1);
        // A failed ASSERT leaves only this helper, not the test that called it, and it needs a
        // function that returns void.
        ASSERT_TRUE(IsOpen(form));
    }
    void CloseAndWait(Form form)
    {
        UIExtension::CloseUIForm(form);
        Run(1);
    }
};

TEST_F(VipScreensTest, TheClubOpensWhereThePlayerIsExpected)
{
    struct Case
    {
        int level;
        std::string source, page;
    };
    StartAtHome();
    // Without a source the level decides: 29 gives silver and 30 gives crown. A source goes before
    // the level, as the last two rows show by asking for the page that the level alone would not
    // give.
    for (auto& [level, source, page] : {Case{29, "", "silver"},
                                        {30, "", "crown"},
                                        {29, "gold_guide", "crown"},
                                        {40, "can_activite_sliver", "silver"}}) {
        PuzzleMatchManager::SetCurrentLevel(level);
        Open(Form::GlobalVIPClubDialog, GlobalVipClubOpenData{source});
        EXPECT_TRUE(Element("GlobalVIPClubDialog/" + page + "/content")) << level << source;
        CloseAndWait(Form::GlobalVIPClubDialog);
    }
    Open(Form::GlobalVIPClubDialog, GlobalVipClubOpenData{"can_activite_sliver"});
    EXPECT_FALSE(Element("GlobalVIPClubDialog/arrowAhead"));
    // Silver is the last page, with no arrow ahead. Going back repeatedly has to end at gold, the
    // first, and stay there.
    for (int i = 0; i < 3; ++i) UIExtension::Get<GlobalVipDialog>(Form::GlobalVIPClubDialog)->ClickPageBack();
    EXPECT_TRUE(Element("GlobalVIPClubDialog/gold/content"));
    EXPECT_FALSE(Element("GlobalVIPClubDialog/arrowBack"));
}

TEST_F(VipScreensTest, AHundredSilverCoinsOpenTheClubOnce)
{
    StartAtHome();
    // One coin short of the price, so the offer leads to the explanation and takes nothing.
    Player().AddSliverCoin(99, true);
    Open(Form::GlobalVIPClubDialog);
    Tap("GlobalVIPClubDialog/silver/content/offer/startLater");
    Run(1);
    EXPECT_TRUE(IsOpen(Form::HowToGetSliverCoinDialog));
    EXPECT_EQ(Player().Model().SliverCoinCount, 99);
    CloseAndWait(Form::HowToGetSliverCoinDialog);

    Player().AddSliverCoin(151, true);
    Tap("GlobalVIPClubDialog/silver/content/offer/startReady");
    // The second tap follows before any frame has run. It must not pay again: 99 + 151 = 250 coins
    // become 150, not 50.
    Tap("GlobalVIPClubDialog/silver/content/offer/startReady");
    Run(3);
    EXPECT_EQ(Player().Model().SliverCoinCount, 150); // of 250
    EXPECT_TRUE(Clubs().hasSliverVip);
    EXPECT_TRUE(IsOpen(Form::VipSubscribeSuccessDialog));
    EXPECT_FALSE(Element("GlobalVIPClubDialog/silver/content/offer"));
}

TEST_F(VipScreensTest, TheGiftOfTheDayIsTakenOnce)
{
    StartAtHome();
    Clubs().StartSliverVip();
    Run(2);
    int coins = Player().Model().CoinCount;
    Open(Form::GlobalVIPClubDialog);
    Tap("GlobalVIPClubDialog/silver/content/member/btnClaim");
    EXPECT_FALSE(Element("GlobalVIPClubDialog/silver/content/member/btnClaim"));
    // The button has gone, but a click may still arrive. It must not bring a second gift, so the
    // coins grow by 100 in the end, not 200.
    UIExtension::Get<GlobalVipDialog>(Form::GlobalVIPClubDialog)->OnClaimRewardClick(1);
    auto next = Element("GlobalVIPClubDialog/silver/content/member/txtRewardCountDown")->Get<Text>();
    // Gift days run for 24 hours from joining, and three seconds have passed since then: two in
    // the first Run and one in Open.
    EXPECT_EQ(next->GetText(), "Next gift in 23:59:57");
    Run(1);
    // The coins reach the player when the rewards dialog closes, not when the gift is claimed.
    EXPECT_EQ(Player().Model().CoinCount, coins);
    CloseAndWait(Form::CommonRewardsDialog);
    EXPECT_EQ(Player().Model().CoinCount, coins + 100);
}

TEST_F(VipScreensTest, AGiftIsTakenWhileOneWaitsInTheClubThatWasJustJoined)
{
    StartAtHome();
    Open(Form::GlobalVIPClubDialog);
    // Both clubs are joined while the dialog is already open, so it has to change its pages from
    // offer to member by itself. Taking the silver gift must leave the gold one waiting.
    Clubs().StartSliverVip();
    Clubs().StartGoldVip();
    Run(3);
    Tap("GlobalVIPClubDialog/silver/content/member/btnClaim");
    EXPECT_TRUE(Element("GlobalVIPClubDialog/tabs/gold/dot"));
    Run(1);
    CloseAndWait(Form::CommonRewardsDialog);
    Tap("GlobalVIPClubDialog/tabs/gold");
    EXPECT_TRUE(Element("GlobalVIPClubDialog/gold/content/member/btnClaim"));
}

TEST_F(VipScreensTest, TheCrownClubIsBoughtWhereItIsOffered)
{
    StartAtHome();
    auto& line = Player().Model().StoryLineConfig;
    line.insert(line.begin(), 4, 0); // the clubs are open, so the first crystal comes as well
    for (bool isGuide : {true, false}) {
        Form form = isGuide ? Form::GoldVIPGuideDialog : Form::GlobalVIPClubDialog;
        // Takes away the membership bought in the round before, because the purchase is offered to
        // those who aren't members. In the first round there is nothing to end.
        Preferences::Delete("new_vip_end_time");
        Clubs().UpdateSliverGoldTimeState();
        Open(form, GlobalVipClubOpenData{"gold_guide"});
        device::DesktopStore::Current().answers.Add(device::PurchaseStatus::Bought, 0);
        std::string purchase =
            isGuide ? "GoldVIPGuideDialog/panel/purchase/" : "GlobalVIPClubDialog/crown/content/offer/purchase/";
        // The buy button comes in two colours, and the test takes whichever is there.
        Tap(purchase + (Element(purchase + "btnBuyBlue") ? "btnBuyBlue" : "btnBuyGreen"));
        Run(2);
        EXPECT_TRUE(Clubs().hasNewVip);
        EXPECT_EQ(IsOpen(Form::GoldVIPGuideDialog), false);
        // The purchases of both rounds add up; ending the membership doesn't undo the count.
        EXPECT_EQ(ShopManager::Instance().GetPurchaseCount(GlobalVipDataManager::VIP_SHOP_ID), isGuide ? 1 : 2);
        CloseAndWait(Form::PurchaseSuccessDialogExp);
        // The two success dialogs come one after the other: closing the one for the purchase
        // brings the one for the club. The guide to the crystals must not push in between.
        EXPECT_TRUE(IsOpen(Form::VipSubscribeSuccessDialog));
        EXPECT_FALSE(IsOpen(Form::GoldBenefitsGuideDialog));
        CloseAndWait(Form::VipSubscribeSuccessDialog);
    }
    EXPECT_TRUE(Element("GlobalVIPClubDialog/crown/content/member/btnClaim"));
}

// Through the offer to remove adverts, a player can join the Crown Club before the clubs have opened.
TEST_F(VipScreensTest, WhoHasPaidEarlyComesIn)
{
    StartAtHome();
    EXPECT_FALSE(Element("MainPageUI/benefitBtn"));
    Open(Form::RemoveADSOfferDialog);
    Tap("RemoveADSOfferDialog/becomeVip");
    Run(1);
    EXPECT_TRUE(IsOpen(Form::GoldVIPGuideDialog));
    CloseAndWait(Form::GoldVIPGuideDialog);

    Clubs().StartNewVip();
    // The same button now leads a member to the club itself instead of the invitation.
    Tap("RemoveADSOfferDialog/becomeVip");
    Run(1);
    EXPECT_TRUE(Element("GlobalVIPClubDialog/crown/content/member/btnClaim"));
    CloseAndWait(Form::GlobalVIPClubDialog);
    CloseAndWait(Form::RemoveADSOfferDialog);
    // This entrance was missing at the start; the membership has made it appear although the clubs
    // haven't opened.
    Tap("MainPageUI/benefitBtn");
    Run(1);
    EXPECT_TRUE(IsOpen(Form::GlobalVIPClubDialog));
}

TEST_F(VipScreensTest, TheFirstCoinsAreGivenOnceAndTheFirstCrystalIsOfferedOnce)
{
    StartAtHome();
    Open(Form::SliverVipGuideDialog);
    Tap("SliverVipGuideDialog/panel/closeButton");
    Run(1);
    EXPECT_EQ(Player().Model().SliverCoinCount, 0);
    EXPECT_FALSE(Clubs().HasFirstSliverCoins()); // a player who only looked is invited again

    Open(Form::SliverVipGuideDialog);
    Tap("SliverVipGuideDialog/panel/play");
    Run(3);
    EXPECT_EQ(Player().Model().SliverCoinCount, 40);
    EXPECT_TRUE(Clubs().HasFirstSliverCoins());

    Open(Form::GoldBenefitsGuideDialog);
    Tap("GoldBenefitsGuideDialog/panel/play");
    Run(3);
    EXPECT_EQ(Player().Model().CrystalCount, 1);
    // Opened without the helper, since Open would fail when the form doesn't stay. The crystal has
    // been given, so the dialog must not come again.
    UIExtension::OpenUIForm(Form::GoldBenefitsGuideDialog);
    Run(1);
    EXPECT_FALSE(IsOpen(Form::GoldBenefitsGuideDialog));
}

// Once the clubs are open, each dollar brings a crystal.
TEST_F(VipScreensTest, CrystalsComeWithAPurchaseAtHome)
{
    StartAtHome();
    Player().Model().StoryLineConfig = {2, 3, 4, 5, Player().Model().ChapterID};
    Element("MainPageUI")->GetBelow<HomeEntrances>()->PanelsShown();
    device::DesktopStore::Current().answers.Add(device::PurchaseStatus::Bought, 0);
    BusinessManager::Instance().BuyProduct("velmora.diamonds.2", {}, 100, {}, {}, true);
    // Waits for the form itself instead of a fixed time, as the purchase and what goes before the
    // dialog take a varying number of frames.
    RunUntil([] { return IsOpen(Form::PurchaseSuccessDialogExp); });
    Run(1);
    Tap("PurchaseSuccessDialogExp/button");
    RunUntil([] { return !IsOpen(Form::PurchaseSuccessDialogExp); });
    EXPECT_EQ(Player().Model().CrystalCount, 5);
    // The label is checked besides the model, so the home page must have caught up with the new
    // crystals.
    EXPECT_EQ(Element("MainPageUI/txtCrystalCount")->Get<Text>()->GetText(), "5");
}

TEST_F(VipScreensTest, PricesAreWrittenAsThePlayersStoreWritesThem)
{
    StartAtHome();
    Open(Form::HowToGetCrystalDialog);
    // Joins the prices with a space after each, so one comparison covers their order too; that is
    // why the expected text ends with a space.
    std::string prices;
    for (auto cell : {"1", "2", "3", "4", "5"})
        prices +=
            Element(std::string("HowToGetCrystalDialog/panel/prices/") + cell + "/price")->Get<Text>()->GetText() + " ";
    EXPECT_EQ(prices, "$0.99 $1.99 $3.99 $9.99 $99.99 ");
}

} // namespace
} // namespace NerioGame
