/*
 * Carries the game's requests to the advert platform and brings its news back. Outgoing calls pass
 * through OnPlatform, which drops them until InitSDK has set isInitialized and turns exceptions
 * into log lines. Incoming calls land in Listener, which hands them to the protected functions of
 * PlexoApi, and these tell the game's handlers. InitSDK registers the listeners before it starts
 * the platform, so they are in place for its first news.
 */
#include "game/services/platform/plexo_android.h"

#include "device/adverts.h"
#include "engine/io/json.h"

namespace Ombrix::Plexo {

namespace {

PerRun<bool> isInitialized;

template<class Call> void Guard(std::string_view operation, Call call)
{
    // When the call throws, a result it should have set keeps its earlier value. Callers therefore
    // preset theirs, as IsAdReady does with false.
    try {
        call();
    } catch (const std::exception& exception) {
        Log::Error("#EXCEPTION# plexo_wrapper.android.{0}: {1}", operation, exception.what());
    }
}

template<class Call> void OnPlatform(std::string_view operation, Call call)
{
    // The platform is looked up inside the guarded call, so a failure of the lookup is logged too.
    if (*isInitialized) Guard(operation, [&] { call(device::Adverts::Current()); });
}

// Writes one value as JSON, and is used for the keys as well. WriteParameters skips empty values
// before they get here; the monostate case is there because std::visit needs an answer for each
// alternative.
struct AsJson
{
    std::string operator()(std::monostate) const { return ""; }
    std::string operator()(std::string_view text) const { return WriteJson(std::string(text)); }
    template<class Number> std::string operator()(Number number) const { return WriteJson(number); }
};

std::string WriteParameters(const Parameters& parameters)
{
    // The pairs level = 3, mode = empty and name = "a" become {"level":3,"name":"a"}.
    std::string json = "{";
    for (auto& [key, value] : parameters) {
        if (std::holds_alternative<std::monostate>(value)) continue;
        // A length above 1 means that something already follows the brace, so a skipped first
        // value leaves no stray comma.
        if (json.size() > 1) json += ',';
        json += AsJson()(key) + ':' + std::visit(AsJson(), value);
    }
    return json + '}';
}

} // namespace

// The functions that the platform calls, always on the main thread.
struct PlexoAndroid::Listener : Tracked
{
    // The platform's callbacks pass just the unit. One instance of this template for each state
    // adds which callback it was.
    template<AdState state> void OnAd(const std::string& tuId) const { OnAdResponse(tuId, state); }

    void OnAttribution(const std::string& json) const
    {
        Log::Debug("plexo_wrapper.android.onBridgeOpResponse: jsonAttributionInfo=[{0}]", json);
        if (json.empty()) return;
        auto tell = [&] {
            AttributionInfo info;
            ReadJson(json, info);
            OnAttributionChanged(info);
        };
        // Covers both the reading and the handlers. If the text can't be read, the handlers aren't
        // told and the platform doesn't see the exception.
        Guard("onAttributionChanged", tell);
    }

    void OnRemoteConfig() const
    {
        Log::Debug("plexo_wrapper.android.onRemoteConfigUpdated");
        OnRemoteConfigUpdated();
    }

    std::string GetDynamicSuperProperties() const
    {
        Log::Debug("plexo_wrapper.android.onBridgeOpResponse: getDynamicSuperProperties");
        std::string json;
        // The platform expects a text back. No properties, or an exception on the way, gives an
        // empty one and not "{}".
        auto ask = [&] {
            SuperProperties properties = OnGenerateDynamicSuperProperty();
            if (!properties.IsEmpty()) json = WriteJson(properties);
        };
        Guard("getDynamicSuperProperties", ask);
        return json;
    }
};

void PlexoAndroid::InitSDK()
{
    Log::Debug("plexo_wrapper.android.InitSDK");
    // The platform calls the listener long after this function has returned, so it can't be a
    // plain local.
    static PerRun<Listener> hearing;
    Listener* listener = &*hearing;
    auto init = [listener](device::Adverts& platform) {
        platform.SetAdvertListener({.onInitialized = Bind(listener, [] { onAdInitialized(); }),
                                    .onLoaded = Bind(listener, &Listener::OnAd<AdState::Loaded>),
                                    .onLoadFailed = Bind(listener, &Listener::OnAd<AdState::LoadFailed>),
                                    .onShown = Bind(listener, &Listener::OnAd<AdState::Shown>),
                                    .onShowFailed = Bind(listener, &Listener::OnAd<AdState::ShowFailed>),
                                    .onClosed = Bind(listener, &Listener::OnAd<AdState::Closed>),
                                    .onClicked = Bind(listener, &Listener::OnAd<AdState::Clicked>),
                                    .onUserRewarded = Bind(listener, &Listener::OnAd<AdState::UserRewarded>)});
        platform.SetPublisherListener({.onAttributionChanged = Bind(listener, &Listener::OnAttribution),
                                       .onRemoteConfigUpdated = Bind(listener, &Listener::OnRemoteConfig)});
        platform.SetEventProperties(Bind(listener, &Listener::GetDynamicSuperProperties));
        platform.SetRemoteConfigListener(Bind(listener, &Listener::OnRemoteConfig));
        platform.Init();
    };
    *isInitialized = true;
    // The flag has to be set by now, or OnPlatform would drop this very call. It stays set when
    // Init throws, so later requests are still passed on.
    OnPlatform("InitSDK", init);
}

void PlexoAndroid::LogEvent(std::string_view eventName, const Parameters& parameters)
{
    // Built outside OnPlatform because the log line needs it too, even for an event that is then
    // dropped.
    std::string json = WriteParameters(parameters);
    Log::Debug("plexo_wrapper.android.LogEvent: eventName=[{0}] params=[{1}]", eventName, json);
    OnPlatform("LogEvent", [&](device::Adverts& platform) { platform.LogEvent(eventName, json); });
}

void PlexoAndroid::LoadAd(AdType adType, std::string_view tuId)
{
    std::string kind = NameOf(adType);
    Log::Debug("plexo_wrapper.android.LoadAd adType=[{0}] tuId=[{1}]", kind, tuId);
    OnPlatform("loadAd", [&](device::Adverts& platform) { platform.Load(kind, tuId); });
}

bool PlexoAndroid::IsAdReady(std::string_view tuId)
{
    Log::Debug("plexo_wrapper.android.IsAdReady  tuId=[{0}]", tuId);
    // Stays false before InitSDK and when the platform throws, so the caller simply sees an advert
    // that isn't ready.
    bool isReady = false;
    OnPlatform("IsAdReady", [&](device::Adverts& platform) { isReady = platform.IsReady(tuId); });
    return isReady;
}

void PlexoAndroid::SetAdViewPosition(std::string_view tuId, const AdPosition& position)
{
    Log::Debug("plexo_wrapper.android.SetAdViewPosition tuId=[{0}]", tuId);
    OnPlatform("SetAdViewPosition", [&](device::Adverts& platform) { platform.Place(tuId, WriteJson(position)); });
}

// --- What only names a unit

static void Tell(std::string_view operation, void (device::Adverts::*call)(std::string_view), std::string_view tuId)
{
    Log::Debug("plexo_wrapper.android.{0}  tuId=[{1}]", operation, tuId);
    // The call is a pointer to a member of device::Adverts, so the functions below differ just in
    // that method and in the name they log.
    OnPlatform(operation, [&](device::Adverts& platform) { (platform.*call)(tuId); });
}

void PlexoAndroid::ShowAd(std::string_view tuId)
{
    Tell("ShowAd", &device::Adverts::Show, tuId);
}

void PlexoAndroid::LogAdShouldShow(std::string_view tuId)
{
    Tell("LogAdShouldShow", &device::Adverts::LogShouldShow, tuId);
}

void PlexoAndroid::HideAdView(std::string_view tuId)
{
    Tell("HideAdView", &device::Adverts::Hide, tuId);
}

void PlexoAndroid::DestroyAdView(std::string_view tuId)
{
    Tell("DestroyAdView", &device::Adverts::Destroy, tuId);
}

void PlexoAndroid::StartAdViewAutoRefresh(std::string_view tuId)
{
    Tell("StartAdViewAutoRefresh", &device::Adverts::StartRefresh, tuId);
}

void PlexoAndroid::StopAdViewAutoRefresh(std::string_view tuId)
{
    Tell("StopAdViewAutoRefresh", &device::Adverts::StopRefresh, tuId);
}

} // namespace Ombrix::Plexo
