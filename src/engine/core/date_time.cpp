/*
 * Turns tick counts into calendar fields and texts, and back. Calendar work uses std::chrono days
 * counted from 1970, while the time of day is a remainder of the ticks. Writing and reading both
 * walk a format with FormatPieces: WritePiece yields the text of one piece, ReadPiece takes one
 * off a Reader and puts it into Parts. Compose comes after all reading, so that day, month and
 * year can stand in any order.
 */
#include "engine/core/date_time.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <cstdio>
#include <limits>

#include "engine/core/error.h"
#include "engine/core/format.h"

namespace engine {

namespace {

constexpr int64_t ticksPerDay = 86400 * TimeSpan::ticksPerSecond;

constexpr std::string_view monthNames[] = {"January", "February", "March",     "April",   "May",      "June",
                                           "July",    "August",   "September", "October", "November", "December"};
constexpr std::string_view dayNames[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};

std::chrono::sys_days DayOf(int64_t ticks)
{
    // Division rounds towards zero, so a moment before 1970 with a remainder needs one day less.
    // An hour before the epoch gives quotient 0 and a negative remainder, hence day -1, 31
    // December 1969.
    return std::chrono::sys_days(std::chrono::days((ticks - DateTime::unixEpochTicks) / ticksPerDay -
                                                   ((ticks - DateTime::unixEpochTicks) % ticksPerDay < 0)));
}

// Ticks since midnight, from 0 to ticksPerDay - 1 even for negative input: -1 gives the day's last
// tick. It can count from the year 1 instead of 1970 because unixEpochTicks is a whole number of
// days.
int64_t InDay(int64_t ticks)
{
    return (ticks % ticksPerDay + ticksPerDay) % ticksPerDay;
}

std::chrono::year_month_day DateOf(int64_t ticks)
{
    return DayOf(ticks);
}

// Null when there is no such day or time.
std::optional<DateTime> Compose(int year, int month, int day, int hour, int minute, int second)
{
    std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(month), std::chrono::day(day)};
    bool sensible = year >= 1 && year <= 9999 && date.ok() && hour >= 0 && hour < 24 && minute >= 0 && minute < 60 &&
                    second >= 0 && second < 60;
    if (!sensible) return std::nullopt;
    int64_t days = std::chrono::sys_days(date).time_since_epoch().count();
    return DateTime::FromUnixSeconds(days * 86400 + hour * 3600 + minute * 60 + second);
}

// Walks a format piece by piece: runs of one letter, quoted text, and everything else as it stands.
class FormatPieces
{
public:
    FormatPieces(std::string_view format, std::string_view letters) : m_left(format), m_letters(letters) {}

    // Moves letter and text to the next piece; false at the end. The views point into the caller's
    // strings, which must outlive the walk.
    bool Next()
    {
        if (m_left.empty()) return false;
        char first = m_left[0];
        letter = m_letters.find(first) != std::string_view::npos ? first : '\0';
        if (letter) {
            Take(0, std::min(m_left.find_first_not_of(first), m_left.size()), 0);
        } else if ((first == '\'' || first == '"') && m_left.find(first, 1) != std::string_view::npos) {
            Take(1, m_left.find(first, 1) - 1, 1);
        } else if (first == '\\' && m_left.size() > 1) {
            Take(1, 1, 0);
        } else {
            Take(0, 1, 0);
        }
        return true;
    }

    char letter = 0; // 0: plain text
    std::string_view text;

private:
    void Take(size_t before, size_t length, size_t after)
    {
        text = m_left.substr(before, length);
        m_left.remove_prefix(before + length + after);
    }

    std::string_view m_left;
    std::string_view m_letters;
};

std::string Digits(int64_t number, size_t least)
{
    std::string text = std::to_string(number);
    return text.size() < least ? std::string(least - text.size(), '0') + text : text;
}

// "f" to "fffffff": the first digits of the second's fraction
std::string Fraction(int64_t ticks, size_t digits)
{
    // Padding to seven digits first keeps the leading zeros: 50,000 ticks are "0050000", and three
    // digits of it "005". The rest is cut off, not rounded, and the ticks mustn't be negative.
    return Digits(ticks % TimeSpan::ticksPerSecond, 7).substr(0, digits);
}

std::string_view Name(std::string_view name, size_t letters)
{
    return letters > 3 ? name : name.substr(0, 3);
}

std::string WritePiece(const DateTime& time, char letter, size_t count)
{
    switch (letter) {
    case 'y': return count <= 2 ? Digits(time.Year() % 100, count) : Digits(time.Year(), count);
    case 'M': return count > 2 ? std::string(Name(monthNames[time.Month() - 1], count)) : Digits(time.Month(), count);
    case 'd': return count > 2 ? std::string(Name(dayNames[time.DayOfWeek()], count)) : Digits(time.Day(), count);
    case 'H': return Digits(time.Hour(), count);
    // Hour 0 gives 11 % 12 + 1 = 12, hour 12 gives 23 % 12 + 1 = 12, and hour 13 gives 1.
    case 'h': return Digits((time.Hour() + 11) % 12 + 1, count);
    case 'm': return Digits(time.Minute(), count);
    case 's': return Digits(time.Second(), count);
    case 't': return std::string(time.Hour() < 12 ? "AM" : "PM").substr(0, count);
    default: return Fraction(InDay(time.ticks), count);
    }
}

// Takes what a format asks for off the front of a text.
struct Reader
{
    std::string_view left;

    bool Word(std::string_view word)
    {
        if (!left.starts_with(word)) return false;
        left.remove_prefix(word.size());
        return true;
    }
    bool Number(size_t least, size_t most, int& value)
    {
        // Takes as many digits as it may: with most 2, "123" gives 12 and leaves "3". On failure
        // the text and the value stay as they were.
        size_t end = std::min({left.find_first_not_of("0123456789"), left.size(), most});
        if (end < least || end == 0) return false;
        value = 0;
        for (char c : left.substr(0, end)) value = value * 10 + (c - '0');
        left.remove_prefix(end);
        return true;
    }
    bool Fraction(size_t least, size_t most, int64_t& ticks)
    {
        size_t end = std::min({left.find_first_not_of("0123456789"), left.size(), most});
        if (end < least) return false;
        ticks = 0;
        // Reads as if there were seven digits: "25" becomes 2,500,000 ticks, a quarter of a
        // second. Digits beyond the seventh are taken off the text without effect.
        for (size_t i = 0; i < 7; ++i) ticks = ticks * 10 + (i < end ? left[i] - '0' : 0);
        left.remove_prefix(end);
        return true;
    }
    template<size_t n> bool OneOf(const std::string_view (&names)[n], size_t letters, int& index)
    {
        // The first name that fits wins, and index is its place from 0. When none fits, index ends
        // at n and must not be used.
        for (index = 0; index < static_cast<int>(n); ++index) {
            if (Word(Name(names[index], letters))) return true;
        }
        return false;
    }
};

// What a format doesn't ask for keeps these values, so a text with only a time falls on 1 January
// of the year 1.
struct Parts
{
    int year = 1, month = 1, day = 1, hour = 0, minute = 0, second = 0;
    int weekday = 0; // read and not used
    int64_t fraction = 0;
    // -1: not read, 0: AM, 1: PM
    int afternoon = -1;
};

bool ReadPiece(Reader& reader, Parts& parts, char letter, size_t count)
{
    switch (letter) {
    case 'y': {
        bool read = reader.Number(count, std::max<size_t>(count, 2), parts.year);
        // Two digits stand for 1950 to 2049: 49 becomes 2049, 50 becomes 1950.
        if (read && count <= 2) parts.year += parts.year < 50 ? 2000 : 1900;
        return read;
    }
    case 'M': {
        if (count <= 2) return reader.Number(count, 2, parts.month);
        bool read = reader.OneOf(monthNames, count, parts.month);
        ++parts.month;
        return read;
    }
    case 'd': return count > 2 ? reader.OneOf(dayNames, count, parts.weekday) : reader.Number(count, 2, parts.day);
    case 'H':
    // Both letters fill the same field; DateTime::Read turns a 12-hour value into one of 24 once
    // it knows the half of the day.
    case 'h': return reader.Number(count, 2, parts.hour);
    case 'm': return reader.Number(count, 2, parts.minute);
    case 's': return reader.Number(count, 2, parts.second);
    case 't': {
        constexpr std::string_view halves[] = {"AM", "PM"};
        return reader.OneOf(halves, count, parts.afternoon);
    }
    default: return reader.Fraction(count, count, parts.fraction);
    }
}

// Shared by writing and reading. A letter added here needs its own case in WritePiece and
// ReadPiece, or it would be treated as a fraction.
constexpr std::string_view dateLetters = "yMdHhmstf";

} // namespace

TimeSpan TimeSpan::FromSeconds(double seconds)
{
    double ticks = std::round(seconds * ticksPerSecond);
    if (std::isnan(ticks)) return {};
    constexpr auto most = std::numeric_limits<int64_t>::max();
    // Checked before the cast, which is undefined for a number out of range. As a double, most
    // rounds up to 2^63, hence >=. The lower limit is -most, not the smallest int64_t, so that the
    // result can be negated.
    if (std::abs(ticks) >= static_cast<double>(most)) return {ticks < 0 ? -most : most};
    return {static_cast<int64_t>(ticks)};
}

std::string TimeSpan::Write(std::string_view format) const
{
    // The sign is dropped: -90 seconds with "m:ss" give "1:30", as 90 do.
    TimeSpan size{std::abs(ticks)};
    std::string text;
    for (FormatPieces pieces(format, "dhmsf"); pieces.Next();) {
        size_t count = pieces.text.size();
        switch (pieces.letter) {
        case 'd': text += Digits(size.Days(), count); break;
        case 'h': text += Digits(size.Hours(), count); break;
        case 'm': text += Digits(size.Minutes(), count); break;
        case 's': text += Digits(size.Seconds(), count); break;
        case 'f': text += Fraction(size.ticks, count); break;
        default: text += pieces.text;
        }
    }
    return text;
}

DateTime DateTime::Of(int year, int month, int day, int hour, int minute, int second)
{
    auto time = Compose(year, month, day, hour, minute, second);
    if (time) return *time;
    throw Error(Format("no such time: {}-{}-{} {}:{}:{}", year, month, day, hour, minute, second));
}

int DateTime::Year() const
{
    return static_cast<int>(DateOf(ticks).year());
}

int DateTime::Month() const
{
    return static_cast<int>(static_cast<unsigned>(DateOf(ticks).month()));
}

int DateTime::Day() const
{
    return static_cast<int>(static_cast<unsigned>(DateOf(ticks).day()));
}

int DateTime::Hour() const
{
    return static_cast<int>(InDay(ticks) / TimeSpan::ticksPerSecond / 3600);
}

int DateTime::Minute() const
{
    return static_cast<int>(InDay(ticks) / TimeSpan::ticksPerSecond / 60 % 60);
}

int DateTime::Second() const
{
    return static_cast<int>(InDay(ticks) / TimeSpan::ticksPerSecond % 60);
}

int DateTime::DayOfWeek() const
{
    return static_cast<int>(std::chrono::weekday(DayOf(ticks)).c_encoding());
}

int DateTime::DayOfYear() const
{
    auto newYear = std::chrono::sys_days(DateOf(ticks).year() / 1 / 1);
    return static_cast<int>((DayOf(ticks) - newYear).count()) + 1;
}

DateTime DateTime::Date() const
{
    return {ticks - InDay(ticks)};
}

std::string DateTime::Write(std::string_view format) const
{
    std::string text;
    for (FormatPieces pieces(format, dateLetters); pieces.Next();) {
        text += pieces.letter ? WritePiece(*this, pieces.letter, pieces.text.size()) : std::string(pieces.text);
    }
    return text;
}

std::string DateTime::WriteIso() const
{
    return Write("yyyy-MM-dd'T'HH:mm:ss.fffffff");
}

std::optional<DateTime> DateTime::ReadIso(std::string_view text)
{
    Reader reader{text};
    Parts p;
    if (!reader.Number(4, 4, p.year) || !reader.Word("-") || !reader.Number(2, 2, p.month) || !reader.Word("-") ||
        !reader.Number(2, 2, p.day)) {
        return std::nullopt;
    }
    int64_t zone = 0; // min
    // A date alone is enough and means midnight. After hour and minute, the seconds, fraction and
    // zone may each be missing.
    if (reader.Word("T") || reader.Word(" ")) {
        if (!reader.Number(2, 2, p.hour) || !reader.Word(":") || !reader.Number(2, 2, p.minute)) return std::nullopt;
        if (reader.Word(":") && !reader.Number(2, 2, p.second)) return std::nullopt;
        if (reader.Word(".") && !reader.Fraction(1, text.size(), p.fraction)) return std::nullopt;
        if (int sign = reader.Word("+") ? 1 : reader.Word("-") ? -1 : 0) {
            int hours = 0, minutes = 0;
            if (!reader.Number(2, 2, hours)) return std::nullopt;
            // The colon may be missing, and the minutes too: "+02:00", "+0200" and "+02" all give
            // 120.
            reader.Word(":");
            if (!reader.left.empty() && !reader.Number(2, 2, minutes)) return std::nullopt;
            zone = sign * (hours * 60 + minutes);
        } else {
            reader.Word("Z");
        }
    }
    auto time = Compose(p.year, p.month, p.day, p.hour, p.minute, p.second);
    if (!time || !reader.left.empty()) return std::nullopt;
    // A zone of +02:00 is ahead of UTC, so it is subtracted: 01:00+02:00 becomes 23:00 of the day
    // before. Working in ticks carries over days and years.
    return *time + TimeSpan{p.fraction - zone * 60 * TimeSpan::ticksPerSecond};
}

std::optional<DateTime> DateTime::Read(std::string_view text, std::string_view format)
{
    Reader reader{text};
    Parts p;
    for (FormatPieces pieces(format, dateLetters); pieces.Next();) {
        bool read = pieces.letter ? ReadPiece(reader, p, pieces.letter, pieces.text.size()) : reader.Word(pieces.text);
        if (!read) return std::nullopt;
    }
    // Waits until the loop is over, since the AM or PM may stand before the hour. 12 AM gives 0,
    // 12 PM gives 12, 3 PM gives 15.
    if (p.afternoon >= 0) p.hour = p.hour % 12 + 12 * p.afternoon;
    auto time = Compose(p.year, p.month, p.day, p.hour, p.minute, p.second);
    if (!time || !reader.left.empty()) return std::nullopt;
    return *time + TimeSpan{p.fraction};
}

} // namespace engine
