#include "game/services/analytics/home_events.h"

namespace NerioGame::AnalyticsRecorder {

void RecordMainPageEnter() {}
void RecordTodoListShow(std::string_view) {}
void RecordTodoListClick(std::string_view, std::string_view, std::string_view) {}
void RecordTaskFinished(int, int, int, std::string_view, int, int, std::string_view, int, int, int) {}
void RecordChapterComingSoon() {}
void RecordGameEntrance(std::string_view, std::string_view, std::string_view, std::string_view) {}
void RecordRateShow(int, std::string_view, std::string_view) {}

} // namespace NerioGame::AnalyticsRecorder
