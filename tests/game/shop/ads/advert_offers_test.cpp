/*
 * Follows the offer to buy the game without adverts to both of its ends, the purchase and the
 * advert itself. The fixture starts the game at level 50, asks for an advert and taps through the
 * guide before it, so each test begins with the offer open over that guide. What happened is read
 * from the open dialogs, the player and the calls that the desktop adverts have noted.
 */
#include "device/desktop/desktop_adverts.h"
#include "device/desktop/desktop_store.h"
#include "engine/ui/text.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/ads/interstitial_ad_controller.h"
#include "game/shop/store/shop_manager.h"
#include "tests/harness/game/game_test.h"

namespace NerioGame {
namespace {

using device::DesktopAdverts;

// At home, before the first advert between two levels
struct AdvertOffersTest : GameTest
{
    AdvertOffersTest()
    {
        MatchGame::Common::PuzzleMatchManager::SetCurrentLevel(50);
        StartAtHome();
        Run(5);
        // The advert's end is queued before one can be shown. Only the test that refuses the offer
        // gets as far as using it.
        DesktopAdverts::Current().ends.Add(device::AdvertEnd::Skipped);
        InterstitialAdController::Instance().ShowInterAdGuide("tu_inter_giveup_i");
        Run(0.5);
        Tap("FirstInterAdGuideDialog/panel/removeAds");
        Run(0.5);
    }
    static bool WasAsked(std::string_view call)
    {
        return std::ranges::count(DesktopAdverts::Current().calls, call) > 0;
    }
};

TEST_F(AdvertOffersTest, WhoBuysTheGameWithoutAdvertsSeesNoneAnyMore)
{
    int events = 0;
    EventManager::Instance().AddEventListener(Constant::Event::RemoveAdsOfferPurchased, Bind(this, [&] { ++events; }));
    EXPECT_EQ(Element("RemoveADSOfferDialog/panel/coins/txtCoinCount")->Get<Text>()->GetText(), "5,000");
    EXPECT_EQ(Element("RemoveADSOfferDialog/panel/buy/label")->Get<Text>()->GetText(), "$9.99");
    EXPECT_TRUE(Element("MainPageUI/RemoveAdsBtn"));
    // Read before the purchase, as the 5000 coins are added to what the player already has.
    int coins = ProxyManager::userProxy()->Model().CoinCount;

    // The store's answer has to be waiting before the tap that asks for it.
    device::DesktopStore::Current().answers.Add(device::PurchaseStatus::Bought);
    Tap("RemoveADSOfferDialog/panel/buy");
    Run(1);
    EXPECT_FALSE(IsOpen(UIFormType::RemoveADSOfferDialog));
    EXPECT_FALSE(IsOpen(UIFormType::FirstInterAdGuideDialog));
    // The advert announced by the guide is dropped, although it had already been asked for when
    // the offer opened.
    EXPECT_FALSE(WasAsked("Show tu_inter_giveup_i"));
    EXPECT_TRUE(WasAsked("Destroy tu_match_game_bottom_b"));
    EXPECT_FALSE(Element("MainPageUI/RemoveAdsBtn"));
    EXPECT_EQ(events, 1);
    EXPECT_EQ(ProxyManager::userProxy()->Model().CoinCount, coins + 5000);
    EXPECT_TRUE(ShopManager::Instance().HasPurchasedNoAds());
}

TEST_F(AdvertOffersTest, WhoDoesNotGoesOnToTheAdvert)
{
    Tap("RemoveADSOfferDialog/panel/closeButton");
    Run(0.5);
    EXPECT_TRUE(IsOpen(UIFormType::FirstInterAdGuideDialog));
    // Closing the offer only leads back to the guide. The advert comes when the guide is closed as
    // well.
    EXPECT_FALSE(WasAsked("Show tu_inter_giveup_i"));
    Tap("FirstInterAdGuideDialog/panel/closeButton");
    Run(0.5);
    EXPECT_TRUE(WasAsked("Show tu_inter_giveup_i"));
}

} // namespace
} // namespace NerioGame
