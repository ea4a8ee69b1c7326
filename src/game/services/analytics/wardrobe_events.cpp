#include "game/services/analytics/wardrobe_events.h"

namespace NerioGame::AnalyticsRecorder {

void RecordWardrobeShow(int) {}
void RecordCharmClick(int) {}

} // namespace NerioGame::AnalyticsRecorder
