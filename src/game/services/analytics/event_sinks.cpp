#include "game/services/analytics/event_sinks.h"

namespace NerioGame::AnalyticsRecorder {

void RecordInternal(std::string_view, const Parameters&) {}
void RecordWithCommonParams(std::string_view, const Parameters&) {}

} // namespace NerioGame::AnalyticsRecorder
