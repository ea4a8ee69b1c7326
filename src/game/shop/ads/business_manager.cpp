#include "game/shop/ads/business_manager.h"

#include "engine/io/preferences.h"
#include "game/framework/game_entry.h"
#include "game/framework/time_util.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/services/analytics/user_arp_manager.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

using Ombrix::Plexo::AdState;
using Ombrix::Plexo::AdType;
using Ombrix::Plexo::PlexoAndroid;

static constexpr std::string_view firstUnit = "tu_ad_preload_r";
static constexpr int64_t leastGap = 1000;                // ms, between two requests
static constexpr float longestLoad = 12, changeTime = 2; // s; the second covers the change to the advert

// "request", "should_show" or "shown"
static void Report(std::string_view unit, std::string_view state)
{
    AnalyticsRecorder::RecordWithCommonParams("ad_record", {{"fb_ad_tag", unit}, {"fb_ad_state", state}});
}

void BusinessManager::Init()
{
    if (std::exchange(initialized, true)) return;
    PlexoAndroid::InitSDK();
    PlexoAndroid::Callbacks().OnAdInitialized.Add(Bind(this, [] { Load(firstUnit); }));
    PlexoAndroid::Callbacks().OnAd.Add(Bind(this, &BusinessManager::OnAdResponse));
}

void BusinessManager::OnAdResponse(const std::string& unit, AdState state)
{
    switch (state) {
    case AdState::Loaded: return OnLoaded();
    case AdState::LoadFailed: return OnLoadFailed();
    case AdState::Shown: return OnShown(unit);
    case AdState::ShowFailed: return OnShowFailed(unit);
    case AdState::Closed: return OnClosed(unit);
    case AdState::UserRewarded: return OnUserRewarded(unit);
    case AdState::Clicked: return;
    }
}

bool BusinessManager::HasCacheAds(std::string_view unit) const
{
    return PlexoAndroid::IsAdReady(unit);
}

void BusinessManager::ShowRewardedAD(std::string_view pm, OfUnit rewardCallBack, OfUnit failCallBack, Action<> tooSoon,
                                     OfUnit shownCallBack, bool checkTimeTooShort)
{
    int64_t now = TimeUtil::GetUnixNow(false);
    if (checkTimeTooShort && now - lastRewardedRequestMs < leastGap) return tooSoon();
    lastRewardedRequestMs = now;
    PlexoAndroid::LogAdShouldShow(pm);
    Report(pm, "should_show");
    std::string unit(pm);
    requests[unit] = {std::move(rewardCallBack), std::move(failCallBack), std::move(shownCallBack)};
    if (HasCacheAds(unit)) return Show(unit);
    awaitedUnit = unit;
    UIManager::ShowLoading(false, longestLoad, Bind(this, &BusinessManager::OnLoadFailed));
    Load(unit);
}

void BusinessManager::Load(std::string_view unit)
{
    if (PlexoAndroid::IsAdReady(unit)) return;
    PlexoAndroid::LoadAd(AdType::RewardVideo, unit);
    Report(unit, "request");
}

void BusinessManager::Show(const std::string& unit)
{
    PlexoAndroid::ShowAd(unit);
    UIManager::ShowLoading(false, changeTime);
}

void BusinessManager::OnLoaded()
{
    if (awaitedUnit.empty()) return;
    UIManager::CloseLoading();
    Show(std::exchange(awaitedUnit, {}));
}

void BusinessManager::OnLoadFailed()
{
    std::string unit = std::exchange(awaitedUnit, {});
    if (unit.empty()) return;
    UIManager::CloseLoading();
    UIManager::Toast(GameEntry::Localization()->Get("30119"));
    std::exchange(requests[unit], {}).fail(unit);
}

void BusinessManager::OnShown(const std::string& unit)
{
    constexpr std::string_view shownKey = "RewardAd_Shown_TotalCount";
    Report(unit, "shown");
    std::exchange(requests[unit].shown, {})(unit);
    Preferences::SetInt(shownKey, Preferences::GetInt(shownKey) + 1);
    UserArpManager::Instance().CheckAdCount(Preferences::GetInt(shownKey));
    UIManager::CloseLoading();
}

void BusinessManager::OnShowFailed(const std::string& unit)
{
    UIManager::CloseLoading();
    Load(unit);
    std::exchange(requests[unit], {}).fail(unit);
}

void BusinessManager::OnClosed(const std::string& unit)
{
    UIManager::CloseLoading();
    Load(unit);
}

void BusinessManager::OnUserRewarded(const std::string& unit)
{
    std::exchange(requests[unit], {}).reward(unit);
}

} // namespace NerioGame
