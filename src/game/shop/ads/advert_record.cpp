/*
 * Reports the steps of an advert, from its request to its showing, as one analytics event,
 * "ad_record", that differs only in the unit and the state, and writes the same to the log.
 */
#include "game/shop/ads/advert_record.h"

#include "engine/core/log.h"
#include "game/framework/prelude.h"
#include "game/services/analytics/analytics_recorder.h"

namespace NerioGame::AdvertRecord {

// The one place that names the event and its parameters, so the three states stay comparable.
static void Report(std::string_view unit, std::string_view state)
{
    AnalyticsRecorder::RecordWithCommonParams("ad_record", {{"fb_ad_tag", unit}, {"fb_ad_state", state}});
}

void Request(std::string_view unit)
{
    Report(unit, "request");
    Log::Info("ad_record ,ad_tag={0},  ad_state = request", unit);
}

void ShouldShow(std::string_view unit)
{
    Report(unit, "should_show");
    Log::Info("ad_record,ad_tag={0}, ad_state = should_show", unit);
}

void Shown(std::string_view unit)
{
    Report(unit, "shown");
    Log::Info("ad_record,ad_tag={0}, , ad_state = shown", unit);
}

} // namespace NerioGame::AdvertRecord
