/*
 * Turns moments around the start of the game, its language, notifications and faults into named
 * events with parameters. Most go to the event sinks, with or without the common parameters, while
 * the two about tracking consent are appended to the command log. Showing the loading page also
 * resets a preference shared with the store events.
 */
#include "game/services/analytics/start_events.h"

#include "app/localization.h"
#include "engine/io/preferences.h"
#include "game/framework/command_log.h"
#include "game/services/analytics/event_sinks.h"
#include "game/services/analytics/store_events.h"

namespace NerioGame::AnalyticsRecorder {

void RecordDeviceActive()
{
    RecordInternal("device_active");
}

void RecordLoadingPageShow(int time)
{
    RecordInternal("loading_page_show", {{"fb_time", std::to_string(time)}});
    // RecordPurchaseStart sets this to 0, so a reward delivered later can tell whether a purchase
    // was begun since the loading page was last shown.
    Preferences::SetInt(storeErrorPathKey, 1);
}

void RecordLoadingPageEnter()
{
    RecordInternal("loading_page_enter");
}

void RecordLanguage(std::string_view sourceType)
{
    RecordWithCommonParams("language_record", {{"fb_device_lan", NameOf(app::Localization::SystemLanguage())},
                                               {"fb_source_type", sourceType}});
}

void RecordLanguageSetting(std::string_view action, std::string_view beforeLanguage)
{
    RecordWithCommonParams("language_setting", {{"fb_action", action}, {"fb_before_lan", IfAny(beforeLanguage)}});
}

void RecordNotificationStatus(std::string_view source, std::string_view type, std::string_view action)
{
    RecordWithCommonParams("noti_status", {{"source", source}, {"type", type}, {"action", action}});
}

void RecordAttGuideShow()
{
    CommandLog::AppendCommand("ad_tracking_guide_imp");
}

// The action becomes part of the command's name: "allow" gives "ad_tracking_action_allow".
void RecordAttAction(std::string_view action)
{
    CommandLog::AppendCommand(Format("ad_tracking_action_{0}", action));
}

void RecordOstroError(std::string_view condition, std::string_view stackTrace)
{
    // The tag may stand anywhere in the condition, in exactly this case. Exceptions go through
    // RecordOstroException, which has no such filter.
    if (condition.find("[EGL]") != condition.npos) return; // graphics drivers log too much
    RecordInternal("ostro_error", {{"fb_condition", condition}, {"fb_stack_trace", stackTrace}});
}

void RecordOstroException(std::string_view condition, std::string_view stackTrace)
{
    RecordInternal("ostro_exception", {{"fb_condition", condition}, {"fb_stack_trace", stackTrace}});
}

} // namespace NerioGame::AnalyticsRecorder
