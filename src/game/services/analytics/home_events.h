#pragma once

#include <cstdint>
#include <string_view>

// The home page, its tasks and the way into a level
namespace NerioGame::AnalyticsRecorder {

void RecordMainPageEnter();
void RecordTodoListShow(std::string_view sourceType);
void RecordTodoListClick(std::string_view sourceType, std::string_view taskId, std::string_view clickRecord);
void RecordTaskFinished(int taskId, int coinCost, int taskType, std::string_view unlockType, int diamondCost,
                        int chosenSkin, std::string_view taskName, int chapter, int orderInChapter, int orderOfChoice);
void RecordChapterComingSoon();
void RecordGameEntrance(std::string_view sourceType, std::string_view action = {}, std::string_view currentLevel = {},
                        std::string_view taskId = {});
void RecordRateShow(int record, std::string_view action = {}, std::string_view stars = {});

// --- Only marked

inline void RecordMainPageTaskAction(std::string_view /*action*/, std::string_view /*type*/) {}
inline void RecordMainPageAdTag(std::string_view /*adTag*/) {}
inline void RecordStoreOpen() {}
inline void RecordWardrobeButtonClick() {}
inline void RecordBottomPageClick(int /*page*/, std::string_view /*action*/) {} // 1 home, 2 story, 3 wardrobe
inline void RecordShopEntranceAction(std::string_view /*action*/) {}

// Clothes are the first tab of dressing up, make-up is the second. Times are Unix milliseconds.
inline void RecordDressUpFirstTabDuration(int64_t /*startTime*/) {}
inline void RecordDressUpSecondTabDuration(int64_t /*startTime*/) {}
inline void RecordTaskCellAction(std::string_view /*taskType*/) {}        // in the first
inline void RecordTaskCellActionInScene(std::string_view /*taskType*/) {} // in the second

inline void RecordTaskUnlock(int /*taskId*/, int /*coinCost*/, int /*taskType*/, std::string_view /*taskName*/,
                             int /*chapter*/, int /*orderInChapter*/)
{
}
inline void RecordTaskAdCellAction(std::string_view /*action*/) {}
inline void RecordComingSoonAction(std::string_view /*action*/, std::string_view /*type*/) {}

} // namespace NerioGame::AnalyticsRecorder
