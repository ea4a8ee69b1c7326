/*
 * Plays rewarded adverts through the device's advert interface, with one set of callbacks per
 * unit. A request either shows a ready advert or notes its unit in awaitedUnit and loads it behind
 * a loading screen. The listener's events carry it on from there: a load leads to the showing, a
 * failure to fail, and an earned reward to reward.
 */
#include "game/shop/business_manager.h"

#include "device/adverts.h"
#include "game/framework/game_entry.h"
#include "game/framework/time_util.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

static constexpr std::string_view firstUnit = "tu_ad_preload_r";
static constexpr int64_t leastGap = 1000;                // ms, between two requests
static constexpr float longestLoad = 12, changeTime = 2; // s; the second covers the change to the advert

void BusinessManager::Init()
{
    if (std::exchange(initialized, true)) return;
    auto& adverts = device::Adverts::Current();
    // The listener is in place before Init, so that onInitialized, which starts the first load,
    // cannot be missed.
    adverts.SetAdvertListener({.onInitialized = Bind(this, [] { Load(firstUnit); }),
                               .onLoaded = Bind(this, &BusinessManager::OnLoaded),
                               .onLoadFailed = Bind(this, &BusinessManager::OnLoadFailed),
                               .onShown = Bind(this, &BusinessManager::OnShown),
                               .onShowFailed = Bind(this, &BusinessManager::OnShowFailed),
                               .onClosed = Bind(this, &BusinessManager::OnClosed),
                               .onUserRewarded = Bind(this, &BusinessManager::OnUserRewarded)});
    adverts.Init();
}

bool BusinessManager::HasCacheAds(std::string_view unit) const
{
    return device::Adverts::Current().IsReady(unit);
}

void BusinessManager::ShowRewardedAD(std::string_view pm, OfUnit rewardCallBack, OfUnit failCallBack, Action<> tooSoon,
                                     OfUnit shownCallBack, bool checkTimeTooShort)
{
    int64_t now = TimeUtil::GetUnixNow(false);
    // At 900 ms after the last accepted request tooSoon runs, at 1000 the request goes on. A
    // refused one leaves the stored time alone, so tapping on does not lengthen the wait.
    if (checkTimeTooShort && now - lastRewardedRequestMs < leastGap) return tooSoon();
    lastRewardedRequestMs = now;
    std::string unit(pm);
    requests[unit] = {std::move(rewardCallBack), std::move(failCallBack), std::move(shownCallBack)};
    if (HasCacheAds(unit)) return Show(unit);
    // Set before the load, so that an answer from within Load already finds the unit.
    awaitedUnit = unit;
    UIManager::ShowLoading(false, longestLoad, Bind(this, &BusinessManager::OnLoadFailed));
    Load(unit);
}

void BusinessManager::Load(std::string_view unit)
{
    if (!device::Adverts::Current().IsReady(unit)) device::Adverts::Current().Load("RewardVideo", unit);
}

void BusinessManager::Show(const std::string& unit)
{
    device::Adverts::Current().Show(unit);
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
    // The time limit leads here, too. The first call empties awaitedUnit, so fail runs once and an
    // advert that loads late is not shown by itself.
    std::string unit = std::exchange(awaitedUnit, {});
    if (unit.empty()) return;
    UIManager::CloseLoading();
    UIManager::Toast(GameEntry::Localization()->Get("30119"));
    std::exchange(requests[unit], {}).fail(unit);
}

void BusinessManager::OnShown(const std::string& unit)
{
    UIManager::CloseLoading();
    std::exchange(requests[unit].shown, {})(unit);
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
    // The request leaves the map before reward runs, so the callback may ask for the same unit
    // again and keep its new entry.
    std::exchange(requests[unit], {}).reward(unit);
}

} // namespace NerioGame
