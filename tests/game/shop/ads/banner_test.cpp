/*
 * Checks when the banner is loaded and shown, depending on the level, the net and a purchase, by
 * comparing the calls that reach the adverts' platform.
 */
#include "game/player/puzzle_match_manager.h"
#include "tests/game/shop/ads/adverts_fixture.h"

namespace NerioGame {
namespace {

using MatchGame::Common::PuzzleMatchManager;

struct BannerTest : AdvertsFixture
{
    BusinessManager& banner = BusinessManager::Instance();
};

TEST_F(BannerTest, ItStandsBelowLevelsFrom40On)
{
    PuzzleMatchManager::SetCurrentLevel(39);
    Begin();
    Wait(5);
    banner.ShowBanner();
    EXPECT_EQ(Asked("Load Banner"), "");
    EXPECT_FALSE(banner.CanShowBanner());

    // Level 40 is the first with a banner, 39 the last without. After the change of level the
    // manager is told to check again.
    PuzzleMatchManager::SetCurrentLevel(40);
    banner.CheckLoadBanner();
    Wait(0.1);
    EXPECT_TRUE(banner.CanShowBanner());
    banner.ShowBanner();
    EXPECT_EQ(Asked("Show "), "Show tu_match_game_bottom_b");
    banner.HideBanner();
    EXPECT_EQ(Asked("Hide "), "Hide tu_match_game_bottom_b");
}

TEST_F(BannerTest, WithoutANetItIsAskedForUntilItComes)
{
    PuzzleMatchManager::SetCurrentLevel(40);
    adverts.hasAdverts = false;
    Begin();
    Wait(30);
    EXPECT_FALSE(banner.CanShowBanner());
    adverts.hasAdverts = true;
    // The banner comes within 3 s although 30 s went by in vain, so the manager must still be
    // asking, and at short intervals.
    Wait(3);
    EXPECT_TRUE(banner.CanShowBanner());
}

// The game learns of purchases only a while after the adverts are ready.
TEST_F(BannerTest, WhoHasPaidForNoAdvertsCausesNoRequest)
{
    PuzzleMatchManager::SetCurrentLevel(90);
    // Init() and PlayerLoaded() are called apart, not through Begin(), to leave 4 s in which the
    // purchase isn't known yet. No banner may be requested in that time either.
    banner.Init();
    Wait(4);
    BuyNoAdverts();
    banner.PlayerLoaded();
    Wait(5);
    EXPECT_EQ(Asked("Load Banner"), "");
    EXPECT_EQ(Asked("Load Interstitial"), "");
}

} // namespace
} // namespace NerioGame
