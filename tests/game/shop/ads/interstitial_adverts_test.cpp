/*
 * Checks when interstitial adverts may be loaded, shown, explained and followed by an offer to
 * remove them, on a scripted advert device and a clock that the tests move by hand. The fixture
 * loads one advert and then clears the record of calls, so what a test reads there comes from its
 * own steps. Leave queues an ending, asks the shared controller and hands back the show request,
 * or an empty text if none was made.
 */
#include "game/shop/ads/interstitial_ad_controller.h"
#include "tests/game/shop/ads/adverts_fixture.h"

namespace NerioGame {
namespace {

using device::AdvertEnd;

struct InterstitialAdvertsTest : AdvertsFixture
{
    InterstitialAdvertsTest()
    {
        Begin();
        adverts.Load("Interstitial", "tu_preload_i");
        Wait(0.1);
        adverts.calls.clear();
    }
    // Leaves this level, and returns the advert that was shown on the way.
    std::string Leave(int level, std::string_view scene = "tu_inter_giveup_i")
    {
        adverts.ends.Add(AdvertEnd::Skipped);
        rules.CheckShowInterAd(level, 1, scene);
        Wait(0.2);
        return Asked("Show ");
    }
    // Without this the first advert that is due gives way to its explanation, and Leave returns an
    // empty text.
    static void PassTheGuide() { ProxyManager::InterAdProxy()->SetInterAdGuideShown(true); }

    InterstitialAdController& rules = InterstitialAdController::Instance();
};

TEST_F(InterstitialAdvertsTest, TheyComeFromLevel50On)
{
    PassTheGuide();
    EXPECT_EQ(Leave(49), "");
    EXPECT_EQ(Leave(50), "Show tu_inter_giveup_i");
}

TEST_F(InterstitialAdvertsTest, TheFirstOneIsLoadedALevelEarlier)
{
    PassTheGuide();
    // Nothing more can be loaded, so after the one in stock is shown the check at level 49 still
    // finds a need to load.
    adverts.hasAdverts = false;
    Leave(50); // shows the one that was loaded before
    adverts.calls.clear();
    rules.CheckInterAdConfig(48, 1);
    EXPECT_EQ(Asked("Load "), "");
    rules.CheckInterAdConfig(49, 1);
    EXPECT_EQ(Asked("Load "), "Load Interstitial tu_preload_i");
}

TEST_F(InterstitialAdvertsTest, TwoMinutesLieBetweenTwoAndAfterAFilmOfThePlayersOwn)
{
    PassTheGuide();
    Leave(50);
    auto last = [] { return ProxyManager::InterAdProxy()->Model().lastInterAdTime; };
    auto wait = [&](DateTime since, int64_t ticks) { wallClock.utc = since + TimeSpan{ticks}; };
    constexpr int64_t twoMinutes = 120 * TimeSpan::ticksPerSecond;
    // The gap has to be longer than 120 seconds: exactly 120 is refused, one tick more is enough.
    // A last time that lies in the future doesn't block either, or a corrected clock would keep
    // adverts away for a year.
    wait(last(), twoMinutes);
    EXPECT_FALSE(rules.CanShowInterAd());
    wait(last(), twoMinutes + 1);
    EXPECT_TRUE(rules.CanShowInterAd());
    wait(last(), -TimeSpan::FromDays(365).ticks); // the clock was a year ahead
    EXPECT_TRUE(rules.CanShowInterAd());

    ProxyManager::InterAdProxy()->SetLastRewardedTime(WallClock::Utc());
    EXPECT_FALSE(rules.CanShowInterAd());
    EXPECT_TRUE(rules.CanRequestInterAd());
    // After the reset one tick is enough, so the film's two minutes no longer count.
    ProxyManager::InterAdProxy()->ResetAdData();
    wallClock.utc = wallClock.utc + TimeSpan{1};
    EXPECT_TRUE(rules.CanShowInterAd());
}

// The explanation opens at once on the way to the next level. On the way home, it opens after the arrival.
TEST_F(InterstitialAdvertsTest, TheFirstOneIsExplainedBeforeItComes)
{
    EXPECT_EQ(Leave(50, "tu_inter_victory_return_i"), "");
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::FirstInterAdGuideDialog));
    // On this way out only a flag is left. ShowInterAdGuide opens the dialog and clears the flag,
    // and the same way out then shows the advert.
    ASSERT_TRUE(rules.pendingInterAdGuide);
    rules.ShowInterAdGuide("");
    Wait(0.1);
    EXPECT_TRUE(UIExtension::HasUIForm(UIFormType::FirstInterAdGuideDialog));
    EXPECT_FALSE(rules.pendingInterAdGuide);
    EXPECT_EQ(Leave(50, "tu_inter_victory_return_i"), "Show tu_inter_victory_return_i");
}

TEST_F(InterstitialAdvertsTest, TheGameWithoutThemIsOfferedAfterTheFirstOfADayAndAfterEveryFifth)
{
    PassTheGuide();
    std::string offers;
    for (int advert = 1; advert <= 11; ++advert) {
        wallClock.utc = wallClock.utc + TimeSpan::FromSeconds(121);
        EXPECT_EQ(Leave(50), "Show tu_inter_giveup_i");
        rules.CheckShowAdSaleDialog();
        Wait(0.1);
        if (!UIExtension::HasUIForm(UIFormType::RemoveADSOfferDialog)) continue;
        offers += Format("{0} ", advert);
        UIExtension::CloseUIForm(UIFormType::RemoveADSOfferDialog);
        Wait(0.5);
    }
    EXPECT_EQ(offers, "1 6 11 ");
    // A new day alone brings no offer; an advert must have been shown on it.
    wallClock.utc = wallClock.utc + TimeSpan::FromDays(1);
    rules.CheckShowAdSaleDialog();
    Wait(0.1);
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::RemoveADSOfferDialog));
}

TEST_F(InterstitialAdvertsTest, WhoHasPaidForNoneSeesNoneAndIsAskedNothing)
{
    BuyNoAdverts();
    rules.pendingInterAdGuide = true;
    rules.ShowInterAdGuide("tu_inter_giveup_i");
    ProxyManager::InterAdProxy()->SetLastInterAdTime(WallClock::Local());
    ProxyManager::InterAdProxy()->SetInterAdTimes(5);
    rules.CheckShowAdSaleDialog();
    // Takes away the recent advert, so that the two minutes can't be what keeps level 90 without
    // one.
    ProxyManager::InterAdProxy()->SetLastInterAdTime({});
    EXPECT_EQ(Leave(90), "");
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::FirstInterAdGuideDialog));
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormType::RemoveADSOfferDialog));
    EXPECT_FALSE(rules.CanRequestInterAd());
}

} // namespace
} // namespace NerioGame
