#pragma once

#include <string_view>

// The story, its directory and new stories
namespace NerioGame::AnalyticsRecorder {

void RecordChapterStep(); // the talk that the story's context names

// --- Only marked

inline void RecordStoryPlay(int /*chapter*/, int /*chapterId*/, int /*lineId*/, int /*lineSequence*/,
                            std::string_view /*storyId*/, std::string_view /*action*/,
                            std::string_view /*lastChapterId*/, std::string_view /*state*/)
{
}
// `clickRecord`: 1 paid, 2 too few coins; -1 while it is only shown
inline void RecordStorySelection(std::string_view /*action*/, std::string_view /*currency*/, int /*clickRecord*/,
                                 int /*price*/)
{
}
inline void RecordStorySkip(std::string_view /*action*/) {}
inline void RecordStoryTalkAction(std::string_view /*action*/) {}
inline void RecordStoryJank(int /*jank*/, int /*bigJank*/, float /*seconds*/, int /*part*/) {}

inline void RecordStoryDirectoryAction(int /*sourceType*/, std::string_view /*action*/) {}
inline void RecordStoryDirectoryStay(int /*sourceType*/, int /*seconds*/) {}

inline void RecordNewStoryUnlockAction(std::string_view /*action*/) {}
inline void RecordBuyNewStoryAction(int /*id*/, std::string_view /*action*/, std::string_view /*unlockType*/,
                                    int /*diamondCost*/, std::string_view /*unlockStatus*/)
{
}
inline void RecordStorySubscriptionAction(std::string_view /*action*/) {}
inline void RecordStoryGiftAction(std::string_view /*action*/, int /*purchaseLevel*/, double /*purchaseSum*/,
                                  std::string_view /*upDown*/, int /*purchaseLevelBefore*/)
{
}

} // namespace NerioGame::AnalyticsRecorder
