#include "game/services/analytics/story_events.h"

namespace NerioGame::AnalyticsRecorder {

void RecordChapterStep() {}

} // namespace NerioGame::AnalyticsRecorder
