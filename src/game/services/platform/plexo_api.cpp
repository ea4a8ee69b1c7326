/*
 * Passes news from the platform to the handlers that the game has registered. Each function logs
 * before it calls them, so the log shows the event even when nobody listens or a handler throws.
 */
#include "game/services/platform/plexo_api.h"

namespace Ombrix::Plexo {

void PlexoApi::onAdInitialized()
{
    Log::Debug("plexo_wrapper.onAdInitialized");
    handlers->OnAdInitialized.Tell();
}

void PlexoApi::OnAdResponse(const std::string& tuId, AdState state)
{
    Log::Debug("plexo_wrapper.onAdResponse tuId=[{0}] state=[{1}]", tuId, NameOf(state));
    handlers->OnAd.Tell(tuId, state);
}

void PlexoApi::OnAttributionChanged(const AttributionInfo& info)
{
    Log::Debug("plexo_wrapper.OnAttributionChanged mediaSource=[{0}] campaignName=[{1}] adgroupName=[{2}] adName=[{3}]",
               info.mediaSource, info.campaignName, info.adgroupName, info.adName);
    handlers->OnAttributionChanged.Tell(info);
}

void PlexoApi::OnRemoteConfigUpdated()
{
    Log::Debug("plexo_wrapper.onRemoteConfigUpdated");
    handlers->OnRemoteConfigUpdated.Tell();
}

PlexoApi::SuperProperties PlexoApi::OnGenerateDynamicSuperProperty()
{
    Log::Debug("plexo_wrapper.OnGenerateDynamicSuperProperty");
    // Asks one function and returns its answer, unlike the events above, which go to lists of
    // listeners.
    return handlers->onDynamicSuperProperty();
}

} // namespace Ombrix::Plexo
