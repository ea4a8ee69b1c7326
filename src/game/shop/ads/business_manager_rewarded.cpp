/*
 * Plays an advert for a reward and reports back through callbacks kept per unit in requests. A
 * ready advert is shown at once; otherwise awaitedUnit marks the one the player waits for behind a
 * loading screen, until a load succeeds, fails or takes too long. The platform's events come in
 * through OnRewarded. While an advert plays, OopsManage and AdHelper hold notes about it that the
 * handlers clear at its end.
 */
#include "engine/core/log.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/framework/time_util.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/services/analytics/currency_events.h"
#include "game/services/analytics/user_arp_manager.h"
#include "game/services/platform/plexo_android.h"
#include "game/shop/ads/ad_helper.h"
#include "game/shop/ads/advert_record.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/ads/inter_ad_proxy.h"
#include "game/shop/ads/oops_manage.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/ui_manager.h"

// Adverts that the player chooses to watch for a reward
namespace NerioGame {

using Ombrix::Plexo::AdType;
using Ombrix::Plexo::PlexoAndroid;

void BusinessManager::ShowRewardedAD(std::string_view pm, OfUnit rewardCallBack, OfUnit failCallBack, Action<> tooSoon,
                                     OfUnit shownCallBack, bool checkTimeTooShort)
{
    constexpr int64_t minRewardedRequestGapMs = 1000;
    // Suppose the last request was at 5000 ms: at 5900 only 900 have passed and tooSoon runs, at
    // 6000 the request goes on. A clock set back to 3000 gives -2000, which must not count as too
    // soon, or the player would be held off until the clock caught up.
    int64_t passed = TimeUtil::GetUnixNow(false) - lastRewardedRequestMs; // below 0 when the clock was set back
    if (checkTimeTooShort && passed >= 0 && passed < minRewardedRequestGapMs) {
        Log::Info("ShowRewardedAD-timestampTooShortCallBack-{0}", lastRewardedRequestMs);
        return tooSoon();
    }
    std::string unit(pm);
    // A newer request for the same unit replaces the callbacks of an older one that is still open.
    requests[unit] = {std::move(rewardCallBack), std::move(failCallBack), std::move(shownCallBack)};
    BeginRewarded(unit);
}

void BusinessManager::BeginRewarded(const std::string& unit)
{
    constexpr float longestLoad = 12, changeTime = 2; // s; the second is for the change to the advert
    lastRewardedRequestMs = TimeUtil::GetUnixNow(false);
    PlexoAndroid::LogAdShouldShow(unit);
    AdvertRecord::ShouldShow(unit);
    if (!HasCacheAds(unit)) {
        Log::Info("ShowRewardedAD-Retry");
        // Both names and the loading screen are set up before the load, so that a failure answered
        // at once finds a wait to end. awaitedUnit is emptied with the wait, while retryPlacement
        // stays for later retries.
        retryPlacement = awaitedUnit = unit;
        UIManager::ShowLoading(false, longestLoad, Bind(this, &BusinessManager::GiveUpWaiting));
        return LoadRewarded(unit);
    }
    AdHelper::PersistenceAdInfo(AdPersistenceInfo::Rewarded, RewardedAdSpace::GetId(), unit);
    Show(unit);
    Log::Info("ShowRewardedAD-hasCachedAds-Show");
    UIManager::ShowLoading(false, changeTime);
}

void BusinessManager::LoadRewarded(std::string_view unit)
{
    if (HasCacheAds(unit)) return;
    PlexoAndroid::LoadAd(AdType::RewardVideo, unit);
    AdvertRecord::Request(unit);
}

void BusinessManager::OnRewarded(const std::string& unit, AdState state)
{
    switch (state) {
    case AdState::Loaded: return OnRewardedLoaded();
    case AdState::LoadFailed: return OnRewardedLoadFailed(unit);
    case AdState::Shown: return OnRewardedShown(unit);
    case AdState::ShowFailed: return OnRewardedShowFailed(unit);
    case AdState::Closed: return OnRewardedClosed(unit);
    case AdState::UserRewarded: return OnUserRewarded(unit);
    case AdState::Clicked: return;
    }
}

// An advert that was loaded for one unit may be ready for others, too.
void BusinessManager::OnRewardedLoaded()
{
    Log::Info("Rewarded ad loaded");
    rewardedRetryCount = 0;
    if (awaitedUnit.empty() || !HasCacheAds(awaitedUnit)) return;
    UIManager::CloseLoading();
    // awaitedUnit is emptied before BeginRewarded runs, as that sets it anew if the advert is gone
    // again.
    BeginRewarded(std::exchange(awaitedUnit, {}));
}

void BusinessManager::OnRewardedLoadFailed(const std::string& unit)
{
    Log::Warning("Rewarded ad failed to load with error code: ");
    RetryLater(rewardedRetryCount, Bind(this, [this] { LoadRewarded(retryPlacement); }));
    // The player's wait ends with the first failure of the awaited unit; a retry that succeeds
    // later just leaves an advert ready.
    if (unit == awaitedUnit) GiveUpWaiting();
}

void BusinessManager::GiveUpWaiting()
{
    // Both the time limit and a failed load lead here. Whichever comes first takes the unit, and
    // the other finds it empty and returns, so fail runs once.
    std::string unit = std::exchange(awaitedUnit, {});
    if (unit.empty()) return;
    UIManager::CloseLoading();
    UIManager::Toast(GameEntry::Localization()->Get("30119"));
    Log::Info("ShowRewardedAD-RetryFail");
    OopsManage::Forget();
    std::exchange(requests[unit], {}).fail(RewardedAdSpace::GetId());
}

void BusinessManager::OnRewardedShown(const std::string& unit)
{
    constexpr std::string_view shownKey = "RewardAd_Shown_TotalCount";
    Log::Info("Rewarded ad displayed");
    AdvertRecord::Shown(currentPlacement);
    OopsManage::SetOopsKey(unit);
    // Only the shown callback is taken out; reward and fail stay for the events still to come.
    std::exchange(requests[unit].shown, {})(unit);
    auto settings = GameEntry::Setting();
    settings->SetInt(shownKey, settings->GetInt(shownKey) + 1);
    settings->Save();
    UserArpManager::Instance().CheckAdCount(settings->GetInt(shownKey));
    UIManager::CloseLoading();
    ProxyManager::InterAdProxy()->SetLastRewardedTime(WallClock::Utc());
}

void BusinessManager::OnRewardedShowFailed(const std::string& unit)
{
    Log::Warning("Rewarded ad failed to display with error code: ");
    OopsManage::Forget();
    AdHelper::ClearPersistenceAdInfo(false);
    LoadRewarded(unit);
    UIManager::CloseLoading();
    std::exchange(requests[unit], {}).fail(unit);
}

void BusinessManager::OnRewardedClosed(const std::string& unit)
{
    Log::Info("Rewarded ad dismissed");
    OopsManage::Forget();
    // The request is left alone, so a reward reported after the closing still finds its callback.
    LoadRewarded(unit);
    UIManager::CloseLoading();
    AdHelper::ClearPersistenceAdInfoClose();
}

void BusinessManager::OnUserRewarded(const std::string& unit)
{
    constexpr int silverCoins = GlobalVipDataManager::AD_SLIVER_COIN;
    Log::Info("Rewarded ad received reward");
    OopsManage::Forget(); // the reward is given below, so the next start must not pay it
    AdHelper::ClearPersistenceAdInfo(true);
    std::exchange(requests[unit], {}).reward(unit);
    if (!GlobalVipDataManager::Instance().Enable()) return;
    ProxyManager::userProxy()->AddSliverCoin(silverCoins, true);
    AnalyticsRecorder::RecordSliverGain("AD", silverCoins);
}

} // namespace NerioGame
