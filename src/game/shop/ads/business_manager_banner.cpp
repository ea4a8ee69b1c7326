/*
 * Loads, shows, hides and destroys the banner at the bottom of the screen. A failed load is tried
 * again after a short pause, driven by the platform's answers in OnBanner. Showing and hiding are
 * calls of their own that share isBannerShown.
 */
#include "engine/core/enum_names.h"
#include "engine/core/log.h"
#include "engine/core/timer.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/platform/plexo_android.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/shop_manager.h"
#include "game/shop/vip/global_vip_data_manager.h"

// The banner below a level
namespace NerioGame {

using Ombrix::Plexo::AdType;
using Ombrix::Plexo::PlexoAndroid;

static constexpr std::string_view unit = "tu_match_game_bottom_b";

void BusinessManager::InitBanner()
{
    using namespace Ombrix::Plexo;
    PlexoAndroid::SetAdViewPosition(unit, {AdPositionVertical::Bottom, AdPositionHorizontal::Center});
}

void BusinessManager::CheckLoadBanner()
{
    // Each retry comes back through here, so a player who buys the game without adverts between
    // two tries ends the chain of loads.
    if (HasLoadBannerAdSuccess || !ShouldShowBanner()) return;
    PlexoAndroid::LoadAd(AdType::Banner, unit);
    Log::Info("-- plexo load banner ads");
}

bool BusinessManager::ShouldShowBanner() const
{
    constexpr int bannerMinLevel = 40;
    // Level 39 gets no banner and level 40 does, unless HasOldVip or HasPurchasedNoAds rules it
    // out.
    return MatchGame::Common::PuzzleMatchManager::CurrentLevel() >= bannerMinLevel &&
           !GlobalVipDataManager::Instance().HasOldVip() && !ShopManager::Instance().HasPurchasedNoAds();
}

void BusinessManager::OnBanner(AdState state)
{
    constexpr float pause = 2; // s; without a net every load fails at once
    Log::Info("-- plexo OnBannerAdsCallBack: {0}", NameOf(state));
    if (state == AdState::Loaded) HasLoadBannerAdSuccess = true;
    if (state == AdState::LoadFailed) StartTimer(this, pause, Bind(this, &BusinessManager::CheckLoadBanner));
}

void BusinessManager::ShowBanner()
{
    if (!CanShowBanner()) return;
    PlexoAndroid::ShowAd(unit);
    needUpateServerTimes = false;
    PlexoAndroid::StartAdViewAutoRefresh(unit);
    isBannerShown = true;
}

// Hides the banner, even if the player should see none any more.
void BusinessManager::HideBanner()
{
    // The flag is read and cleared in one go, so a second call, or one before a banner was shown,
    // never reaches the platform.
    if (!std::exchange(isBannerShown, false)) return;
    PlexoAndroid::StopAdViewAutoRefresh(unit);
    PlexoAndroid::HideAdView(unit);
}

void BusinessManager::DestoryBanner()
{
    isBannerShown = false;
    PlexoAndroid::DestroyAdView(unit);
}

} // namespace NerioGame
