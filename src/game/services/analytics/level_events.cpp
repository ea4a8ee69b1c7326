#include "game/services/analytics/level_events.h"

namespace NerioGame::AnalyticsRecorder {

void RecordLevelRecord(int, int, int, int, int, int, int) {}
void RecordBonusLevelRecord(int, bool, int, int, float) {}
void RecordLevelSuccess(int, int, std::string_view, std::string_view) {}
void RecordBonusLevelSuccess(int, std::string_view, int, int) {}
void RecordBoosterUse(int, int, std::string_view, std::string_view, int) {}
void RecordBoosterGain(int, int, std::string_view, int, int) {}

} // namespace NerioGame::AnalyticsRecorder
