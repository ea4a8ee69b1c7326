/*
 * Sends reports to the platform's event log if the remote configuration lets the player's region
 * report. Both public operations run under `Guarded`; one first adds level and story progress.
 */
#include "game/services/analytics/event_sinks.h"

#include <algorithm>

#include "device/phone.h"
#include "engine/core/frame.h"
#include "game/services/analytics/fb_remote_config_manager.h"

namespace NerioGame::AnalyticsRecorder {

static void Send(std::string_view name, const Parameters& parameters)
{
    // Asked anew for each report, so a newly fetched region list counts from the next one on.
    if (!FBRemoteConfigManager::Instance().RegionCanRecord(device::Phone::Current().Region())) return;
    Ombrix::Plexo::PlexoAndroid::LogEvent(Format("game_app_{0}", name), parameters);
}

static void SendWithCommonParams(std::string_view name, const Parameters& parameters)
{
    Parameters all = parameters;
    auto addUnlessGiven = [&all](std::string_view key, int value) {
        // A key that the caller has set keeps the caller's value.
        if (std::ranges::count(all, key, &Parameters::value_type::first) == 0) all.emplace_back(key, value);
    };
    addUnlessGiven("fb_user_level", ReportedPlayer::currentLevel());
    int parts = ReportedPlayer::partsEntered();
    // 0 is reported; -1 leaves the field out.
    if (parts >= 0) addUnlessGiven("fb_chapter", parts);
    Send(name, all);
}

// If a report fails, that is logged, and the caller goes on.

void RecordInternal(std::string_view name, const Parameters& parameters)
{
    Guarded("a report", [&] { Send(name, parameters); });
}

void RecordWithCommonParams(std::string_view name, const Parameters& parameters)
{
    Guarded("a report", [&] { SendWithCommonParams(name, parameters); });
}

} // namespace NerioGame::AnalyticsRecorder
