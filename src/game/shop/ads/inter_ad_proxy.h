#pragma once

#include <cstdint>

#include "engine/core/date_time.h"
#include "game/framework/base_proxy.h"

namespace NerioGame {

// From when on there are adverts between screens
struct InterAdStrategy
{
    FIELDS(InterAdStrategy, void, active_day, level, chapter)

    int32_t active_day = -1; // days since the player began
    int32_t level = 50;
    int32_t chapter = -1;
};

struct InterAdData
{
    FIELDS(InterAdData, void, ads, cap, cd, vip, afterRewardAdCD, appStartCD, intervalCountShowADSale, iapCD)

    int32_t ads = 1;  // 0: none at all
    int32_t cap = 0;  // not used, like `vip`
    int32_t cd = 120; // s since the last one
    int32_t vip = 0;
    int32_t afterRewardAdCD = 120;       // s since the last film that the player asked for
    int32_t appStartCD = 0;              // s since the start
    int32_t intervalCountShowADSale = 5; // after so many, the game without adverts is offered
    int32_t iapCD = 0;                   // s since the last purchase
};

struct InterAdModel
{
    FIELDS(InterAdModel, void, strategy, adData, lastInterAdTime, lastRewardAdTime, interAdTimes, hasShownInterAdGuide,
           lastIapTime, failCountSinceInterAd)

    InterAdStrategy strategy;
    InterAdData adData;
    DateTime lastInterAdTime, lastRewardAdTime; // UTC
    int32_t interAdTimes = 0;                   // since the last offer
    bool hasShownInterAdGuide = false;
    DateTime lastIapTime;              // UTC
    int32_t failCountSinceInterAd = 0; // levels lost or left
};

// What is remembered of adverts between screens. The rules themselves start afresh with every start of the game.
class InterAdProxy : public ProxyOf<InterAdModel>
{
public:
    explicit InterAdProxy(std::string_view proxyName);

    void SetLastInterAdTime(DateTime time) { Set(Model().lastInterAdTime, time); }
    void SetLastRewardedTime(DateTime time) { Set(Model().lastRewardAdTime, time); }
    void SetLastPurchaseTime(DateTime time) { Set(Model().lastIapTime, time); }
    void SetInterAdTimes(int32_t count) { Set(Model().interAdTimes, count); }
    void SetInterAdGuideShown(bool isShown) { Set(Model().hasShownInterAdGuide, isShown); }
    void IncrementShowCount() { Set(Model().failCountSinceInterAd, Model().failCountSinceInterAd + 1); }
    void ResetFailCount() { Set(Model().failCountSinceInterAd, 0); }
    void ResetAdData(); // no pauses between adverts until the next start

private:
    template<class T> void Set(T& field, T value)
    {
        field = value;
        Save();
    }
};

} // namespace NerioGame
