#pragma once

#include <string_view>

#include "engine/core/component.h"

// Starting the game, its settings, signing in, notifications and faults
namespace NerioGame::AnalyticsRecorder {

void RecordDeviceActive();            // once on each device
void RecordLoadingPageShow(int time); // 1: the player hasn't agreed yet, 2: later
void RecordLoadingPageEnter();
void RecordLanguage(std::string_view sourceType);
void RecordLanguageSetting(std::string_view action, std::string_view beforeLanguage = {});
void RecordNotificationStatus(std::string_view source, std::string_view type, std::string_view action);
void RecordAttGuideShow();
void RecordAttAction(std::string_view action);
void RecordOstroError(std::string_view condition, std::string_view stackTrace);
void RecordOstroException(std::string_view condition, std::string_view stackTrace);

// --- Only marked

inline void RecordUserAction(std::string_view /*action*/, std::string_view /*userData*/ = {},
                             std::string_view /*source*/ = {})
{
}
// `sourceType`: 1 launch page, 2 login cell, 3 settings
inline void RecordLoginStart(std::string_view /*type*/, int /*sourceType*/) {}
inline void RecordLogout(std::string_view /*type*/, int /*sourceType*/) {}
inline void RecordSettingAction(std::string_view /*type*/, int /*sourceType*/) {}
// `result`: 0 cancelled, 1 failed, 2 done
inline void RecordLoginResult(std::string_view /*type*/, int /*sourceType*/, int /*result*/) {}
// What became of the server's record: "0" the device's own is kept, "1" broken off, "2" taken over, "3" none came
inline void RecordLoginLoadResult(std::string_view /*result*/) {}
inline void RecordFormClose(const engine::Component& /*form*/) {}

} // namespace NerioGame::AnalyticsRecorder
