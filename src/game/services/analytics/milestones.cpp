#include "game/services/analytics/milestones.h"

namespace NerioGame::AnalyticsRecorder {

void OnUserLevelChange(int) {}
void OnUserArpChanged() {}
void OnUserAdIpuChange(int) {}

} // namespace NerioGame::AnalyticsRecorder
