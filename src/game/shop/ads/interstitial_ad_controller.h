#pragma once

#include <string>
#include <string_view>

#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

struct InterAdData;

// When an advert may come between two screens, and what the player is told and offered around it. Scenes are units of
// adverts.
class InterstitialAdController : public Singleton<InterstitialAdController>
{
public:
    // Whoever leaves a level calls both.
    void CheckShowInterAd(int level, int chapter, std::string_view scene);
    void CheckInterAdConfig(int level, int chapter); // has one loaded in time

    void ShowInterAdGuide(std::string_view scene); // before the first one; without a scene, for the one that waits
    void CheckShowAdSaleDialog();
    void OnInterAdClosed();

    bool CanShowInterAd() const;
    bool CanRequestInterAd() const;

    bool IsAdsEnabled() const;
    bool InAppStartCoolDown() const;
    bool InInterAdCoolDown() const;
    bool InRewardAdCoolDown() const;
    bool InIapCoolDown() const;

    bool pendingInterAdGuide = false; // it comes at home
    std::string pendingInterAdScene;

private:
    int TimesSinceOffer() const;
};

} // namespace NerioGame
