#pragma once

#include <string_view>

// The wardrobe and the charm of its characters
namespace NerioGame::AnalyticsRecorder {

void RecordWardrobeShow(int sourceType); // 1 unlock tips, 2 trailer, 3 the wardrobe itself
void RecordCharmClick(int currentCharmLevel);

// --- Only marked

inline void RecordWardrobeAction(std::string_view /*action*/) {}               // also each step of its guide
inline void RecordWardrobeItemClick(int /*characterId*/, int /*ownership*/) {} // 1 owned, 2 not; also trying it on
inline void RecordCharmChange(int /*characterId*/, int /*charmOfAll*/, int /*charmOfCharacter*/) {}
inline void RecordCharacterShowClick(int /*characterId*/) {}
inline void RecordCharacterSpawn(int /*characterId*/) {}
inline void RecordCharmDialogShow(int /*sourceType*/) {}
inline void RecordCharmDialogSource(int /*sourceType*/) {}
inline void RecordCharmRewardClaim(int /*currentCharmLevel*/) {}

} // namespace NerioGame::AnalyticsRecorder
