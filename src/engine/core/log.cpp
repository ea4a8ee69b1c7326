/*
 * Prints lines from the least level upwards and passes them on to the listeners. Printing happens
 * on the calling thread, whereas a line from another thread is posted and reaches the listeners
 * when the main thread runs posted work. `least` and `output` are atomic for that reason; the list
 * of listeners has no lock and must be used on the main thread only.
 */
#include "engine/core/log.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <vector>

#include "engine/core/action.h"
#include "engine/core/frame.h"
#include "engine/core/main_thread.h"
#include "engine/core/per_run.h"

namespace engine {

namespace {

struct Listeners
{
    std::vector<Action<const LogLine&>> all;
    bool telling = false;
};

PerRun<Listeners> listeners;
std::atomic<LogLevel> least = LogLevel::Debug;
std::atomic<std::FILE*> output; // standard error without one

void Print(const LogLine& line)
{
    static constexpr const char* levels[] = {"debug", "info", "warning", "error", "fatal"};
    std::string_view file = line.place.file_name();
    // Without a slash, `rfind` gives the largest value, and adding 1 wraps it to 0: the whole name
    // stays.
    file.remove_prefix(file.rfind('/') + 1);
    std::string text =
        Format("{}: {} ({}:{})\n", levels[static_cast<int>(line.level)], line.text, file, line.place.line());
    // Read once, as another thread may change it between the test and the use.
    std::FILE* target = output;
    std::fwrite(text.data(), 1, text.size(), target ? target : stderr);
}

// What a listener logs itself is only printed, or it would hear itself for ever.
void Tell(const LogLine& line)
{
    if (listeners->telling) return;
    listeners->telling = true;
    // The copy lets listeners add or remove others meanwhile; one that is removed still gets this
    // line. `Guarded` catches what they raise, so the reset below is reached.
    for (auto& listener : std::vector(listeners->all)) {
        Guarded("a log listener", [&] { listener(line); });
    }
    listeners->telling = false;
}

} // namespace

void Log::Plain(LogLevel level, std::string text, std::source_location place)
{
    if (level < least) return;
    LogLine line{level, std::move(text), place};
    Print(line);
    if (MainThread::IsCurrent())
        Tell(line);
    else
        MainThread::Post([line = std::move(line)] { Tell(line); });
}

void Log::Listen(const Action<const LogLine&>& listener)
{
    if (std::ranges::find(listeners->all, listener) == listeners->all.end()) listeners->all.push_back(listener);
}

void Log::StopListening(const Action<const LogLine&>& listener)
{
    std::erase(listeners->all, listener);
}

void Log::SetLeast(LogLevel level)
{
    least = level;
}

void Log::PrintTo(std::FILE* file)
{
    output = file;
}

} // namespace engine
