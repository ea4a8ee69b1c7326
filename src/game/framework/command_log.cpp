/*
 * Keeps stamped entries as one text in the settings, joined by a separator. Both append methods
 * hand their entry to AppendEntry, which reads the text, adds to it, cuts the oldest entries and
 * writes it back. GetEntries splits the same text again.
 */
#include "game/framework/command_log.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/text.h"
#include "engine/io/preferences.h"
#include "game/framework/prelude.h"

namespace NerioGame {

namespace {

constexpr std::string_view logKey = "commondMsg";
constexpr char separator = '&';

void AppendEntry(const std::string& entry)
{
    std::string text = Preferences::GetText(logKey);
    if (!text.empty()) text += separator;
    text += entry;
    // There is one entry more than there are separators. With 1001 entries one pass cuts up to and
    // including the first separator, and 1000 stay.
    for (auto count = std::ranges::count(text, separator) + 1; count > CommandLog::mostEntries; --count) {
        text.erase(0, text.find(separator) + 1);
    }
    Preferences::SetText(logKey, text);
}

} // namespace

void CommandLog::Append(std::string_view message)
{
    AppendEntry(Format("[{0}]:{1}", TimeStamp(), message));
}

void CommandLog::AppendCommand(std::string_view command)
{
    AppendEntry(Format("[{0}]:执行了[{1}]指令", TimeStamp(), command));
}

std::vector<std::string> CommandLog::GetEntries()
{
    std::string text = Preferences::GetText(logKey);
    auto entries = Split(text, separator);
    return {entries.begin(), entries.end()};
}

void CommandLog::Clear()
{
    // After this AppendEntry finds an empty text and starts without a separator.
    Preferences::SetText(logKey, "");
}

std::string CommandLog::TimeStamp()
{
    return WallClock::Local().Write("dd'号'HH:mm:ss");
}

} // namespace NerioGame
