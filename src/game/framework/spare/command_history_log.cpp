/*
 * Adds commands, each with its local time, to one text in the preferences.
 */
#include "game/framework/spare/command_history_log.h"

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/io/preferences.h"
#include "game/framework/prelude.h"

namespace NerioGame {

void CommandHistoryLog::Append(std::string_view command)
{
    constexpr std::string_view key = "commondMsg";
    // The stored text is read and written back whole with the new entry behind it, so each call
    // makes it longer.
    Preferences::SetText(key, Format("{0} [{1}]:执行了[{2}]指令", Preferences::GetText(key), TimeStamp(), command));
}

std::string CommandHistoryLog::TimeStamp()
{
    return WallClock::Local().Write("yy/MM/dd HH/mm/ss");
}

} // namespace NerioGame
