#pragma once

#include <string_view>

#include "game/framework/hook.h"
#include "game/services/platform/plexo_android.h"

namespace NerioGame {

// What reports say about the player. Higher floors know it.
struct ReportedPlayer
{
    static inline constinit Hook<int()> currentLevel = [] { return 1; };
    static inline constinit Hook<int()> chapter = [] { return 0; };
    static inline constinit Hook<int()> partsEntered = [] { return -1; }; // of the story; -1 while there is no player
};

namespace AnalyticsRecorder {

using Ombrix::Plexo::Parameters;

// For events that their senders name: RecordWithCommonParams("ad_record", {{"fb_ad_tag", unit}, ...}). Where the
// player's region isn't one of those that report, nothing is sent.
void RecordInternal(std::string_view name, const Parameters& parameters = {});
void RecordWithCommonParams(std::string_view name, const Parameters& parameters = {}); // with the level and chapter

// Left out when it is empty
inline Parameters::value_type::second_type IfAny(std::string_view text)
{
    if (text.empty()) return {};
    return text;
}

} // namespace AnalyticsRecorder

} // namespace NerioGame
