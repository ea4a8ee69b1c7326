/*
 * Reports the opening of the wardrobe to the event sinks with its source as text; a click on the
 * charm is only written to the debug log.
 */
#include "game/services/analytics/wardrobe_events.h"

#include "engine/core/log.h"
#include "game/services/analytics/event_sinks.h"

namespace NerioGame::AnalyticsRecorder {

void RecordWardrobeShow(int sourceType)
{
    RecordWithCommonParams("wardrobe_show", {{"fb_source_type", std::to_string(sourceType)}});
}

void RecordCharmClick(int currentCharmLevel)
{
    Log::Debug("Character_charm_click, current_charm_level={0}", currentCharmLevel);
}

} // namespace NerioGame::AnalyticsRecorder
