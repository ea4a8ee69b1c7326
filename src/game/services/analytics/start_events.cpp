#include "game/services/analytics/start_events.h"

namespace NerioGame::AnalyticsRecorder {

void RecordDeviceActive() {}
void RecordLoadingPageShow(int) {}
void RecordLoadingPageEnter() {}
void RecordLanguage(std::string_view) {}
void RecordLanguageSetting(std::string_view, std::string_view) {}
void RecordNotificationStatus(std::string_view, std::string_view, std::string_view) {}
void RecordAttGuideShow() {}
void RecordAttAction(std::string_view) {}
void RecordOstroError(std::string_view, std::string_view) {}
void RecordOstroException(std::string_view, std::string_view) {}

} // namespace NerioGame::AnalyticsRecorder
