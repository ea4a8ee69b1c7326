#pragma once

#include <string>
#include <string_view>

#include "device/service.h"

namespace device {

struct AdvertListener
{
    using OfUnit = engine::Action<const std::string&>;

    engine::Action<> onInitialized;
    OfUnit onLoaded, onLoadFailed, onShown, onShowFailed, onClosed, onClicked;
    OfUnit onUserRewarded; // may also come after the close
};

struct PublisherListener
{
    engine::Action<const std::string&> onAttributionChanged; // JSON: mediaSource, campaignName, adgroupName, adName
    engine::Action<> onRemoteConfigUpdated;
};

// The publisher's platform: adverts, and with them its log of events. A unit is the name of an advert's place in the
// game; kinds are "RewardVideo", "Interstitial" and "Banner".
class Adverts : public Service<Adverts>
{
public:
    static std::unique_ptr<Adverts> ForDesktop();

    virtual void Init() = 0; // before anything else
    virtual void SetAdvertListener(AdvertListener listener) = 0;
    virtual void SetPublisherListener(PublisherListener listener) = 0;
    // Called for every event that is logged; may give an empty text.
    virtual void SetEventProperties(engine::Func<std::string> json) = 0;
    virtual void SetRemoteConfigListener(engine::Action<> onUpdated) = 0;

    virtual void LogEvent(std::string_view name, std::string_view parameters) = 0; // JSON

    virtual void Load(std::string_view kind, std::string_view unit) = 0;
    virtual bool IsReady(std::string_view unit) const = 0;
    virtual void Show(std::string_view unit) = 0;
    virtual void LogShouldShow(std::string_view unit) = 0;

    // Banners stay on the screen until they are hidden. Their position is JSON: vertical, horizontal, dpWidth, ...
    virtual void Place(std::string_view unit, std::string_view position) = 0;
    virtual void Hide(std::string_view unit) = 0;
    virtual void Destroy(std::string_view unit) = 0;
    virtual void StartRefresh(std::string_view unit) = 0;
    virtual void StopRefresh(std::string_view unit) = 0;
};

} // namespace device
