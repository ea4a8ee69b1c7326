#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

#include "engine/core/action.h"
#include "engine/core/clock.h"
#include "engine/core/routine.h"
#include "game/framework/singleton.h"
#include "game/services/platform/plexo_api.h"

namespace NerioGame {

// The keeper of adverts: films that the player asks for, films between screens, and the banner below a level. Each is
// called by its place in the game, its unit, whose last two letters tell its kind.
class BusinessManager : public MonoSingleton<BusinessManager>
{
public:
    static constexpr bool outlivesPlayer = true;

    using OfUnit = Action<const std::string&>;

    void Init();
    void AskForConsent(); // in the player's language: once its words are there
    void PlayerLoaded();  // now it is known who sees no adverts
    DateTime StartTime() const { return startTime; }
    bool HasCacheAds(std::string_view unit) const;

    // `pm` is the unit. A film that isn't loaded yet is waited for. The reward may come long after it was closed, or
    // never; `tooSoon` comes at once when the last request was hardly a second ago.
    void ShowRewardedAD(std::string_view pm, OfUnit rewardCallBack, OfUnit failCallBack = {}, Action<> tooSoon = {},
                        OfUnit shownCallBack = {}, bool checkTimeTooShort = true);

    // Sells a row of the shop, by its `PurchaseId`. The goods are granted, the purchase is counted and a dialog shows
    // them before `rewarded` comes; what else a purchase changes is a `PurchaseEffect`. `fail` hears a
    // `PurchaseFailure`. The last two belong to the dialog: what follows it, and whether it waits for others.
    void BuyProduct(std::string_view productId, OfUnit rewarded = {}, int32_t sourceType = 0, Action<int> fail = {},
                    Action<> purchaseSuccessDialogCloseAction = {}, bool purchaseSuccessDialogEnterMutexQueue = false);

    // Both leave it to `InterstitialAdController` whether it is time for one. False: none was there, and one is loaded
    // for the next time.
    bool ShowInterstitialAD(std::string_view unit, OfUnit closeCallback = {});
    void LoadInterstitialAD(std::string_view unit);

    void InitBanner();
    void CheckLoadBanner();
    bool ShouldShowBanner() const;
    bool CanShowBanner() const { return HasLoadBannerAdSuccess && ShouldShowBanner(); } // then it needs room
    void ShowBanner();
    void HideBanner();
    void DestoryBanner();

    bool HasLoadBannerAdSuccess = false;

protected:
    void ApplicationFocused(bool hasFocus) override;

private:
    using AdState = Ombrix::Plexo::AdState;
    struct Request
    {
        OfUnit reward, fail, shown;
    };

    void OnAdInitialized();
    void OnAdResponse(const std::string& unit, AdState state);
    Routine LoadOthers();
    float RetryLater(int& failures, Action<> load);
    void Show(std::string_view unit);

    void OnRewarded(const std::string& unit, AdState state);
    void BeginRewarded(const std::string& unit);
    void LoadRewarded(std::string_view unit);
    void GiveUpWaiting();
    void OnRewardedLoaded();
    void OnRewardedLoadFailed(const std::string& unit);
    void OnRewardedShown(const std::string& unit);
    void OnRewardedShowFailed(const std::string& unit);
    void OnRewardedClosed(const std::string& unit);
    void OnUserRewarded(const std::string& unit);

    void OnInterstitial(const std::string& unit, AdState state);
    void OnInterstitialLoadFailed();
    void ReloadInterstitial(std::string_view unit);

    void OnBanner(AdState state);

    bool initialized = false, isPlayerLoaded = false;
    DateTime startTime = WallClock::Utc();
    bool needUpateServerTimes = true;              // when the player comes back, unless it is from an advert
    std::string currentPlacement = "tu_preload_r"; // the film that was shown last

    int64_t lastRewardedRequestMs = 0;
    std::map<std::string, Request, std::less<>> requests; // each keeps what it was made with until its reward comes
    std::string awaitedUnit;                              // its film is being loaded, and the player waits
    std::string retryPlacement = "tu_ad_preload_r";       // a failed load is repeated for it
    int rewardedRetryCount = 0, interRetryCount = 0;      // loads that failed in a row
    OfUnit interCloseCallback;
    bool isBannerShown = false;
};

} // namespace NerioGame
