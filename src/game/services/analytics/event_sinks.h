#pragma once

#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace NerioGame::AnalyticsRecorder {

// In the order in which they are sent. They only last for the call that they are made for.
using Parameters = std::vector<std::pair<std::string_view, std::variant<int, double, std::string_view>>>;

// For events that their senders name: RecordWithCommonParams("ad_record", {{"fb_ad_tag", unit}, ...})
void RecordInternal(std::string_view name, const Parameters& parameters);
void RecordWithCommonParams(std::string_view name, const Parameters& parameters = {}); // with the level and chapter

} // namespace NerioGame::AnalyticsRecorder
