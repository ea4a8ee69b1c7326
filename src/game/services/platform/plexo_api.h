/*
 * Defines the terms shared with the advert platform and the way its news reaches the game. Game
 * code registers handlers through PlexoApi::Callbacks(); a derived class such as PlexoAndroid
 * calls the protected functions, which tell those handlers. The handlers sit in one static PerRun
 * object, so both sides meet there without holding an instance.
 */
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/enum_names.h"
#include "engine/core/fields.h"
#include "engine/core/listeners.h"
#include "engine/core/log.h"
#include "engine/core/ordered_map.h"
#include "engine/core/per_run.h"
#include "game/framework/prelude.h"

// The publisher's platform: adverts, and with them its log of events.
namespace Ombrix::Plexo {

using namespace engine;

enum class AdType
{
    RewardVideo,
    Interstitial,
    Banner,
    Native
};
// LoadAd sends these names to the platform as text, so renaming an entry changes what is sent.
ENUM_NAMES(AdType, RewardVideo, Interstitial, Banner, Native)

enum class AdState
{
    Loaded,
    LoadFailed,
    Shown,
    ShowFailed,
    Closed,
    Clicked,
    UserRewarded
};
ENUM_NAMES(AdState, Loaded, LoadFailed, Shown, ShowFailed, Closed, Clicked, UserRewarded)

enum class AdPositionVertical
{
    Center,
    Top,
    Bottom
};

enum class AdPositionHorizontal
{
    Center,
    Left,
    Right
};

struct AdPosition
{
    // SetAdViewPosition hands this struct to WriteJson, so a change to the fields has to match
    // what the platform reads.
    FIELDS(AdPosition, void, vertical, horizontal, dpWidth, dpOffsetX, dpOffsetY)
    AdPositionVertical vertical = AdPositionVertical::Center;
    AdPositionHorizontal horizontal = AdPositionHorizontal::Center;
    int32_t dpWidth = 0, dpOffsetX = 0, dpOffsetY = 0; // density-independent pixels
};

// Which advert brought the player here
struct AttributionInfo
{
    FIELDS(AttributionInfo, void, mediaSource, campaignName, adgroupName, adName)
    std::string mediaSource, campaignName, adgroupName, adName;
};

// Who hears of something that the platform tells
template<class... A> class CallbackEvent
{
public:
    // The name is only referred to and has to outlive the event, as the literals in Handlers do.
    explicit CallbackEvent(std::string_view name) : name(name) {}
    void Add(const Action<A...>& handler)
    {
        Log::Debug("plexo_wrapper add callback: {0}", name);
        handlers.Add(handler);
    }
    void Remove(const Action<A...>& handler)
    {
        Log::Debug("plexo_wrapper remove callback: {0}", name);
        handlers.Remove(handler);
    }
    // The arguments are passed on as they are and not moved, since several handlers may receive
    // the same ones.
    void Tell(A... arguments) const { handlers.Tell(arguments...); }

private:
    std::string_view name;
    Listeners<A...> handlers;
};

// What the platform tells the game
class PlexoApi
{
public:
    using SuperProperties = OrderedMap<std::string, std::string>;

    struct Handlers
    {
        CallbackEvent<> OnAdInitialized{"OnAdInitializedCallbackEvent"};
        CallbackEvent<const std::string&, AdState> OnAd{"onAdCallbackEvent"}; // the unit, and what became of it
        CallbackEvent<> OnRemoteConfigUpdated{"onRemoteConfigUpdatedCallbackEvent"};
        CallbackEvent<const AttributionInfo&> OnAttributionChanged{"onAttributionChangedCallbackEvent"};
        // A single function and not a list, because its result goes back to the platform.
        // Assigning another replaces it.
        Func<SuperProperties> onDynamicSuperProperty; // goes with every event
    };
    // Needs no InitSDK, so handlers can be added before it and hear the platform's first news.
    static Handlers& Callbacks() { return *handlers; }

protected:
    static void onAdInitialized();
    static void OnAdResponse(const std::string& tuId, AdState state);
    static void OnAttributionChanged(const AttributionInfo& info);
    static void OnRemoteConfigUpdated();
    static SuperProperties OnGenerateDynamicSuperProperty();

private:
    static inline PerRun<Handlers> handlers;
};

} // namespace Ombrix::Plexo
