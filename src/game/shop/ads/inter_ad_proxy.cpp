#include "game/shop/ads/inter_ad_proxy.h"

#include "engine/core/clock.h"

namespace NerioGame {

// The record of a new player: everything was so long ago that no pause has to be kept.
static InterAdModel NewPlayers()
{
    DateTime longAgo = WallClock::Utc() - TimeSpan::FromDays(100);
    InterAdModel model;
    model.lastInterAdTime = model.lastRewardAdTime = model.lastIapTime = longAgo;
    return model;
}

InterAdProxy::InterAdProxy(std::string_view proxyName) : ProxyOf(proxyName, NewPlayers())
{
    Model().strategy = {};
    Model().adData = {};
    Save();
}

void InterAdProxy::ResetAdData()
{
    Model().adData.cd = Model().adData.afterRewardAdCD = 0;
    Save();
}

} // namespace NerioGame
