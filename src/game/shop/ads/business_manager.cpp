#include "game/shop/ads/business_manager.h"

#include <cmath>

#include "device/consent.h"
#include "engine/core/log.h"
#include "engine/core/timer.h"
#include "game/framework/constant.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/services/net/vip_server_time_manager.h"
#include "game/services/platform/plexo_android.h"
#include "game/shop/ads/advert_record.h"
#include "game/shop/ads/interstitial_ad_controller.h"
#include "game/shop/store/iap_manager.h"

namespace NerioGame {

using Ombrix::Plexo::PlexoAndroid;

void BusinessManager::Init()
{
    if (std::exchange(initialized, true)) return;
    PlexoAndroid::InitSDK();
    PlexoAndroid::Callbacks().OnAdInitialized.Add(Bind(this, &BusinessManager::OnAdInitialized));
    PlexoAndroid::Callbacks().OnAd.Add(Bind(this, &BusinessManager::OnAdResponse));
}

void BusinessManager::AskForConsent()
{
    device::Consent::Current().Start(
        Bind(this, [] { EventManager::Instance().NotifyEvent(Constant::Event::UMPAccept); }));
}

void BusinessManager::PlayerLoaded()
{
    isPlayerLoaded = true;
}

void BusinessManager::OnAdInitialized()
{
    constexpr std::string_view firstUnit = "tu_ad_preload_r";
    InitBanner();
    Log::Info("Rewarded ad preload begin");
    LoadRewarded(firstUnit);
    StartRoutine(LoadOthers());
}

// No adverts may be loaded for players who have paid to remove them. That is only known once the player's record is
// loaded.
Routine BusinessManager::LoadOthers()
{
    co_await Seconds(1);
    co_await Until([this] { return isPlayerLoaded; });
    CheckLoadBanner();
    co_await Seconds(2);
    InterstitialAdController::Instance().CheckInterAdConfig(MatchGame::Common::PuzzleMatchManager::CurrentLevel(),
                                                            ProxyManager::userProxy()->Model().ChapterID);
}

void BusinessManager::OnAdResponse(const std::string& unit, AdState state)
{
    if (unit.ends_with("_r"))
        OnRewarded(unit, state);
    else if (unit.ends_with("_i"))
        OnInterstitial(unit, state);
    else if (unit.ends_with("_b"))
        OnBanner(state);
}

bool BusinessManager::HasCacheAds(std::string_view unit) const
{
    return PlexoAndroid::IsAdReady(unit);
}

void BusinessManager::BuyProduct(std::string_view productId, OfUnit rewarded, int32_t sourceType, Action<int> fail,
                                 Action<> purchaseSuccessDialogCloseAction, bool purchaseSuccessDialogEnterMutexQueue)
{
    IAPManager::Instance().Buy(productId,
                               {std::move(rewarded), sourceType, std::move(fail),
                                std::move(purchaseSuccessDialogCloseAction), purchaseSuccessDialogEnterMutexQueue});
}

// Loads again after 2 s, and after each further failure twice as late, up to 512 s. After that it only tries again when
// the player does something that asks for an advert. Returns the delay in seconds, or 0 if there is none.
float BusinessManager::RetryLater(int& failures, Action<> load)
{
    constexpr int mostFailures = 10;
    if (++failures >= mostFailures) return 0;
    float delay = std::exp2(static_cast<float>(failures));
    StartTimer(this, delay, std::move(load));
    return delay;
}

// An advert takes the focus. Coming back from it must not count as a return to the game.
void BusinessManager::Show(std::string_view unit)
{
    currentPlacement = unit;
    PlexoAndroid::ShowAd(unit);
    needUpateServerTimes = false;
}

void BusinessManager::ApplicationFocused(bool hasFocus)
{
    if (hasFocus && std::exchange(needUpateServerTimes, true)) VipServerTimeManager::Instance().RequestServerTime();
}

} // namespace NerioGame
