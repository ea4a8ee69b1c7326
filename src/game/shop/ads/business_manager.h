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

// Loads and shows adverts: films that the player asks for, films between screens, and the banner below a level. A unit
// is the name of an advert's place in the game; its last two letters tell the kind.
class BusinessManager : public MonoSingleton<BusinessManager>
{
public:
    static constexpr bool outlivesPlayer = true;

    using OfUnit = Action<const std::string&>;

    void Init();
    void AskForConsent(); // call it when the texts of the player's language have loaded
    void PlayerLoaded();  // call it when the player's record has loaded: some players have paid against adverts
    DateTime StartTime() const { return startTime; }
    bool HasCacheAds(std::string_view unit) const;

    // `pm` is the unit. If no film has loaded yet, the player waits for one. The reward may come long after the film
    // was closed, or never. `tooSoon` comes at once if the last request was less than a second ago.
    void ShowRewardedAD(std::string_view pm, OfUnit rewardCallBack, OfUnit failCallBack = {}, Action<> tooSoon = {},
                        OfUnit shownCallBack = {}, bool checkTimeTooShort = true);

    // Sells a row of the shop, by its `PurchaseId`. The goods are granted, the purchase is counted and a dialog shows
    // them before `rewarded` comes; other changes that a purchase brings are made by its `PurchaseEffect`. `fail` gets
    // a `PurchaseFailure`. The last two arguments are for that dialog: what to do when it closes, and whether it waits
    // until no other exclusive dialog is open.
    void BuyProduct(std::string_view productId, OfUnit rewarded = {}, int32_t sourceType = 0, Action<int> fail = {},
                    Action<> purchaseSuccessDialogCloseAction = {}, bool purchaseSuccessDialogEnterMutexQueue = false);

    // For films between screens. `InterstitialAdController` decides when it is time for one. False: no film had loaded;
    // one is requested for the next time.
    bool ShowInterstitialAD(std::string_view unit, OfUnit closeCallback = {});
    void LoadInterstitialAD(std::string_view unit);

    void InitBanner();
    void CheckLoadBanner();
    bool ShouldShowBanner() const;
    // Whether the level must leave room for it
    bool CanShowBanner() const { return HasLoadBannerAdSuccess && ShouldShowBanner(); }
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
    // Ask for the server's time when the player returns to the game; not after an advert
    bool needUpateServerTimes = true;
    std::string currentPlacement = "tu_preload_r"; // the film that was shown last

    int64_t lastRewardedRequestMs = 0;
    std::map<std::string, Request, std::less<>> requests; // by unit; kept until the reward has come
    std::string awaitedUnit;                              // the unit whose film the player waits for
    std::string retryPlacement = "tu_ad_preload_r";       // the unit for which a failed load is repeated
    int rewardedRetryCount = 0, interRetryCount = 0;      // loads that failed in a row
    OfUnit interCloseCallback;
    bool isBannerShown = false;
};

} // namespace NerioGame
