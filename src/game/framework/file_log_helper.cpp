/*
 * Writes each log line it hears to the current file, with time, kind, text and place. The
 * constructor registers Write as a listener and turns the last run's file into the previous one,
 * so two runs are kept at most.
 */
#include "game/framework/file_log_helper.h"

#include "engine/core/action.h"
#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/io/files.h"

namespace NerioGame {

FileLogHelper::FileLogHelper()
    : CurrentLogPath(Files::DataFolder() + "/current.log"), PreviousLogPath(Files::DataFolder() + "/previous.log")
{
    Log::Listen(Bind(this, &FileLogHelper::Write));
    // Goes first to free the name for the rename below.
    if (Files::Exists(PreviousLogPath)) Files::Delete(PreviousLogPath);
    if (Files::Exists(CurrentLogPath)) Files::Rename(CurrentLogPath, PreviousLogPath);
}

static std::string_view KindOf(LogLevel level)
{
    switch (level) {
    case LogLevel::Warning: return "Warning";
    case LogLevel::Error: return "Error";
    case LogLevel::Fatal: return "Exception";
    // Levels not named above count as ordinary lines.
    default: return "Log";
    }
}

std::string FileLogHelper::PlaceOf(const LogLine& line)
{
    std::string_view file = line.place.file_name();
    // Keeps what follows the last slash: "src/game/board.cpp" loses 9 characters. Without a slash,
    // rfind gives npos, npos + 1 wraps to 0, and the whole name stays.
    file.remove_prefix(file.rfind('/') + 1);
    return Format("{0} ({1}:{2})", line.place.function_name(), file, line.place.line());
}

void FileLogHelper::Write(const LogLine& line) const
{
    std::string place = line.place.line() ? PlaceOf(line) : "<Empty StackTrace>";
    Files::Append(CurrentLogPath, Format("[{0}][{1}] {2}\n{3}\n", WallClock::Local().Write("yyyy-MM-dd HH:mm:ss.fff"),
                                         KindOf(line.level), line.text.empty() ? "<Empty Message>" : line.text, place));
}

} // namespace NerioGame
