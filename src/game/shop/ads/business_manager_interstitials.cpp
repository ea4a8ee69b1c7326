/*
 * Shows an advert between two screens if one is ready, and otherwise asks for one and tells the
 * caller that nothing came. The platform's answers return through OnInterstitial, which sees to
 * retries, loads the next advert and runs the close callback. That callback sits in one shared
 * slot from the showing to the closing.
 */
#include "game/framework/command_log.h"
#include "game/services/platform/plexo_android.h"
#include "game/shop/ads/ad_helper.h"
#include "game/shop/ads/advert_record.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/ads/interstitial_ad_controller.h"

// Adverts between screens
namespace NerioGame {

using Ombrix::Plexo::AdType;
using Ombrix::Plexo::PlexoAndroid;

bool BusinessManager::ShowInterstitialAD(std::string_view unit, OfUnit closeCallback)
{
    CommandLog::Append("满足展示插屏广告的条件，尝试展示");
    PlexoAndroid::LogAdShouldShow(unit);
    AdvertRecord::ShouldShow(unit);
    // Without a ready advert closeCallback is dropped, not kept for later, so a caller that gets
    // false must not wait for it.
    if (!HasCacheAds(unit)) {
        ReloadInterstitial(unit);
        return false;
    }
    AdHelper::PersistenceAdInfo(AdPersistenceInfo::Interstitial, InterstitialAdSpace::GetId(), unit);
    CommandLog::Append("插屏广告有缓存，开始展示插屏广告");
    interCloseCallback = std::move(closeCallback);
    Show(unit);
    return true;
}

void BusinessManager::LoadInterstitialAD(std::string_view unit)
{
    if (HasCacheAds(unit)) return;
    PlexoAndroid::LoadAd(AdType::Interstitial, unit);
    AdvertRecord::Request(unit);
    CommandLog::Append("开始请求插屏广告");
}

void BusinessManager::ReloadInterstitial(std::string_view unit)
{
    if (InterstitialAdController::Instance().CanRequestInterAd()) LoadInterstitialAD(unit);
}

void BusinessManager::OnInterstitial(const std::string& unit, AdState state)
{
    switch (state) {
    case AdState::Loaded:
        CommandLog::Append("插屏广告加载成功");
        interRetryCount = 0;
        return;
    case AdState::LoadFailed: return OnInterstitialLoadFailed();
    case AdState::Shown: CommandLog::Append("插屏广告展示成功"); return AdvertRecord::Shown(currentPlacement);
    case AdState::ShowFailed:
        CommandLog::Append("插屏广告展示失败，错误码：");
        ReloadInterstitial(unit);
        return AdHelper::ClearPersistenceAdInfo(false);
    case AdState::Closed:
        // The closing time is recorded first, so that whatever interCloseCallback checks already
        // sees the new pause. The reload is not held up by it, as CanRequestInterAd looks at no
        // pauses.
        InterstitialAdController::Instance().OnInterAdClosed();
        ReloadInterstitial(unit);
        interCloseCallback(unit);
        AdHelper::ClearPersistenceAdInfo(true);
        return AdHelper::ClearPersistenceAdInfoClose();
    case AdState::Clicked:
    case AdState::UserRewarded: return;
    }
}

void BusinessManager::OnInterstitialLoadFailed()
{
    CommandLog::Append("插屏广告加载失败, 原因：");
    // The retry goes through ReloadInterstitial, so a purchase made during the delay stops it.
    float delay = RetryLater(interRetryCount, Bind(this, [this] { ReloadInterstitial("tu_preload_i"); }));
    if (delay > 0) CommandLog::Append(Format("预计{0}s后重新加载插屏广告", delay));
}

} // namespace NerioGame
