#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

#include "engine/core/action.h"
#include "game/framework/singleton.h"
#include "game/services/platform/plexo_api.h"

namespace NerioGame {

// Stands for the keeper of adverts. It shows those that the player asks for; banners are still to come.
class BusinessManager : public Singleton<BusinessManager>
{
public:
    using OfUnit = Action<const std::string&>;

    void Init();
    bool HasCacheAds(std::string_view unit) const;

    // `pm` names the advert's place in the game. One that isn't loaded yet is waited for. The reward may come long
    // after the advert was closed, or never; `tooSoon` comes at once when the last request was hardly a second ago.
    void ShowRewardedAD(std::string_view pm, OfUnit rewardCallBack, OfUnit failCallBack = {}, Action<> tooSoon = {},
                        OfUnit shownCallBack = {}, bool checkTimeTooShort = true);

    // Sells a row of the shop, by its `PurchaseId`. The goods are granted, the purchase is counted (808) and a dialog
    // shows them before `rewarded` comes; what else a purchase changes is a `PurchaseEffect`. `fail` hears a
    // `PurchaseFailure`. The last two belong to the dialog: what follows it, and whether it waits for others.
    void BuyProduct(std::string_view productId, OfUnit rewarded = {}, int32_t sourceType = 0, Action<int> fail = {},
                    Action<> purchaseSuccessDialogCloseAction = {}, bool purchaseSuccessDialogEnterMutexQueue = false);

    void CheckLoadBanner() {}
    bool CanShowBanner() const { return canShowBanner; }
    void ShowBanner() {}
    void HideBanner() {}

    bool canShowBanner = false;

private:
    struct Request
    {
        OfUnit reward, fail, shown;
    };
    static void Load(std::string_view unit);
    void Show(const std::string& unit);
    void OnAdResponse(const std::string& unit, Ombrix::Plexo::AdState state);
    void OnLoaded();
    void OnLoadFailed();
    void OnShown(const std::string& unit);
    void OnShowFailed(const std::string& unit);
    void OnClosed(const std::string& unit);
    void OnUserRewarded(const std::string& unit);

    bool initialized = false;
    int64_t lastRewardedRequestMs = 0;
    std::string awaitedUnit; // its advert is being loaded, and the player waits
    std::map<std::string, Request, std::less<>> requests;
};

} // namespace NerioGame
