#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace engine {

// A length of time in ticks of 100 ns.
struct TimeSpan
{
    static constexpr int64_t ticksPerSecond = 10'000'000;

    int64_t ticks = 0;

    static TimeSpan FromSeconds(double seconds);
    static TimeSpan FromDays(double days) { return FromSeconds(days * 86400); }

    double TotalSeconds() const { return static_cast<double>(ticks) / ticksPerSecond; }
    double TotalMinutes() const { return TotalSeconds() / 60; }
    double TotalHours() const { return TotalSeconds() / 3600; }
    double TotalDays() const { return TotalSeconds() / 86400; }
    int Days() const { return static_cast<int>(ticks / ticksPerSecond / 86400); }
    int Hours() const { return static_cast<int>(ticks / ticksPerSecond / 3600 % 24); } // within the day
    int Minutes() const { return static_cast<int>(ticks / ticksPerSecond / 60 % 60); }
    int Seconds() const { return static_cast<int>(ticks / ticksPerSecond % 60); }

    // "hh", "mm", "ss", "d"; the hour component starts again every day.
    std::string Write(std::string_view format) const;

    TimeSpan operator-() const { return {-ticks}; }
    TimeSpan operator+(TimeSpan o) const { return {ticks + o.ticks}; }
    TimeSpan operator-(TimeSpan o) const { return {ticks - o.ticks}; }
    auto operator<=>(const TimeSpan&) const = default;
};

// A moment on the calendar in ticks of 100 ns since the year 1, with no zone of its own.
struct DateTime
{
    static constexpr int64_t unixEpochTicks = 621'355'968'000'000'000;

    int64_t ticks = 0;

    static DateTime Of(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
    static DateTime FromUnixSeconds(int64_t seconds) { return {unixEpochTicks + seconds * TimeSpan::ticksPerSecond}; }
    int64_t UnixSeconds() const { return (ticks - unixEpochTicks) / TimeSpan::ticksPerSecond; }
    int64_t UnixMilliseconds() const { return (ticks - unixEpochTicks) / (TimeSpan::ticksPerSecond / 1000); }

    int Year() const;
    int Month() const; // 1 to 12
    int Day() const;   // 1 to 31
    int Hour() const;
    int Minute() const;
    int Second() const;
    int DayOfWeek() const; // 0 = Sunday
    int DayOfYear() const; // from 1
    DateTime Date() const; // midnight of the same day

    // "yyyy-MM-dd HH:mm:ss", "fff", "ddd", "MMM", 'quoted'; names are English, whatever the language.
    std::string Write(std::string_view format) const;
    std::string WriteIso() const;                                  // with fraction, reads back to the same tick
    static std::optional<DateTime> ReadIso(std::string_view text); // if the text names a zone, the result is UTC
    static std::optional<DateTime> Read(std::string_view text, std::string_view format);

    DateTime operator+(TimeSpan s) const { return {ticks + s.ticks}; }
    DateTime operator-(TimeSpan s) const { return {ticks - s.ticks}; }
    TimeSpan operator-(DateTime o) const { return {ticks - o.ticks}; }
    auto operator<=>(const DateTime&) const = default;
};

} // namespace engine
