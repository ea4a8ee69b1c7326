#pragma once

#include <cstdio>
#include <source_location>
#include <string>
#include <string_view>
#include <type_traits>

#include "engine/core/format.h"

namespace engine {

template<class... Arguments> class Action;

enum class LogLevel
{
    Debug,
    Info,
    Warning,
    Error,
    Fatal
};

struct LogLine
{
    LogLevel level;
    std::string text;
    std::source_location place;
};

// A format, and the place in the code that logs it.
struct LogFormat
{
    template<class Text>
    requires std::is_convertible_v<const Text&, std::string_view>
    LogFormat(const Text& text, std::source_location place = std::source_location::current()) : text(text), place(place)
    {
    }

    std::string_view text;
    std::source_location place;
};

// Lines are printed to standard error at once, by the thread that logs them. Listeners get them in order, on the main
// thread.
class Log
{
public:
    template<class... A> static void Debug(LogFormat f, const A&... a) { Write(LogLevel::Debug, f, a...); }
    template<class... A> static void Info(LogFormat f, const A&... a) { Write(LogLevel::Info, f, a...); }
    template<class... A> static void Warning(LogFormat f, const A&... a) { Write(LogLevel::Warning, f, a...); }
    template<class... A> static void Error(LogFormat f, const A&... a) { Write(LogLevel::Error, f, a...); }
    template<class... A> static void Fatal(LogFormat f, const A&... a) { Write(LogLevel::Fatal, f, a...); }

    // The text as it stands, without placeholders: for texts that come from outside.
    static void Plain(LogLevel level, std::string text, std::source_location place = std::source_location::current());

    static void Listen(const Action<const LogLine&>& listener);
    static void StopListening(const Action<const LogLine&>& listener);
    static void SetLeast(LogLevel level);
    static void PrintTo(std::FILE* file); // instead of standard error; null returns to it

private:
    template<class... A> static void Write(LogLevel level, const LogFormat& format, const A&... arguments)
    {
        Plain(level, sizeof...(A) == 0 ? std::string(format.text) : Format(format.text, arguments...), format.place);
    }
};

} // namespace engine
