/*
 * Fills the placeholders of a format text with values. FormatList walks the format,
 * ReadPlaceholder takes apart what stands between two braces, and FormatArgument::Write chooses
 * between a named format, a pattern and the plain form. Numbers first become a row of decimal
 * digits in WrittenDecimal, so rounding, grouping and padding work on characters and not on binary
 * fractions. A placeholder that can't be read is copied as text.
 */
#include "engine/core/format.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <optional>

#include "engine/core/text.h"

namespace engine {

namespace {

// Caps on digits and padding, so a mistyped format can't ask for an enormous text.
constexpr int mostDigits = 99;
constexpr int widest = 1000;

// 0.digits x 10^point
class WrittenDecimal
{
public:
    // Negating as unsigned also works for the lowest int64_t, whose positive size doesn't fit into
    // an int64_t.
    explicit WrittenDecimal(int64_t number)
        : WrittenDecimal(number < 0 ? 0 - static_cast<uint64_t>(number) : number, number < 0)
    {
    }
    // 120 becomes the digits "120" with the point at 3. The point is taken from m_digits, so
    // m_digits must stay declared before m_point.
    explicit WrittenDecimal(uint64_t size, bool negative)
        : m_negative(negative), m_digits(std::to_string(size)), m_point(static_cast<int>(m_digits.size()))
    {
        // Zero has no digits at all, so the pattern "#" writes nothing for it, while a least width
        // of 1 still gives "0".
        if (size == 0) {
            m_digits.clear();
            m_point = 0;
        }
    }
    // The shortest digits that tell the number from its neighbours.
    template<std::floating_point T> explicit WrittenDecimal(T number) : m_negative(std::signbit(number))
    {
        // 1234.5 arrives as "1.2345e+03" and becomes "12345" with the exponent 3. One is added
        // since the point here stands before the first digit, which gives 4.
        char text[40];
        auto end = std::to_chars(text, text + sizeof text, std::abs(number), std::chars_format::scientific).ptr;
        char* exponent = std::find(text, end, 'e');
        std::remove_copy(text, exponent, std::back_inserter(m_digits), '.');
        // from_chars accepts a minus but no plus, so the plus is stepped over.
        std::from_chars(exponent + 1 + (exponent[1] == '+'), end, m_point);
        ++m_point;
        if (number == 0) {
            m_digits.clear();
            m_point = 0;
        }
    }

    // Halves go away from zero, as people round.
    void Round(int decimals)
    {
        // How many digits stay, counted from the front. 2.675 to two decimals keeps 3 of "2675";
        // the next is 5, so it becomes 2.68, although the stored double lies slightly below 2.675.
        int kept = m_point + decimals;
        if (kept >= static_cast<int>(m_digits.size())) return;
        // Below zero the number is too small to reach the last place: 0.004 to one decimal gives
        // -1 and ends as zero.
        bool up = kept >= 0 && m_digits[kept] >= '5';
        m_digits.resize(std::max(kept, 0));
        if (!up) return;
        while (!m_digits.empty() && m_digits.back() == '9') m_digits.pop_back();
        // All kept digits were nines: 9.96 to one decimal leaves "99", which becomes "1" with the
        // point moved from 1 to 2, so 10.
        if (m_digits.empty()) {
            m_digits = "1";
            ++m_point;
        } else {
            // The nines dropped before count as zeros, so "199" becomes "2".
            ++m_digits.back();
        }
    }

    bool IsZero() const { return m_digits.find_first_not_of('0') == std::string::npos; }
    int Point() const { return m_point; }

    // Limits on the digits written. A leastWhole of 0 turns 0.5 into ".5", and mostFraction is
    // where rounding happens.
    struct Look
    {
        int leastWhole = 1;
        int leastFraction = 0;
        int mostFraction = mostDigits;
        bool grouped = false;
    };
    std::string Write(const Look& look) const
    {
        WrittenDecimal rounded = *this;
        rounded.Round(look.mostFraction);
        std::string text;
        for (int i = std::max(rounded.m_point, look.leastWhole); i > 0; --i) {
            text += rounded.DigitAt(i);
            // Commas follow the places 4, 7 and so on, so 1234567 becomes 1,234,567. Padding zeros
            // are grouped too.
            if (look.grouped && i > 1 && i % 3 == 1) text += ',';
        }
        // Rounding may leave zeros at the end: 1.203 to two decimals gives "120", so two places,
        // which the loop cuts to one. leastFraction then adds back those the format insists on.
        int fraction = std::max(static_cast<int>(rounded.m_digits.size()) - rounded.m_point, 0);
        while (fraction > 0 && rounded.DigitAt(1 - fraction) == '0') --fraction;
        fraction = std::max(fraction, look.leastFraction);
        if (fraction > 0) text += '.';
        for (int i = 0; i < fraction; ++i) text += rounded.DigitAt(-i);
        // The sign is asked of the rounded number, so -0.04 to one decimal is "0.0" without a
        // minus.
        return rounded.Sign() + text;
    }

    // "1.5E+20" where plain digits would be a long row of zeros
    std::string WriteShortest() const
    {
        // Plain from 0.00001 up to 15 whole digits; 0.000001 becomes "1E-06" and 10 to the 15th
        // "1E+15".
        if (m_point > -5 && m_point <= 15) return Write({});
        std::string text = m_digits.substr(0, 1);
        if (m_digits.size() > 1) text += '.' + m_digits.substr(1);
        int exponent = m_point - 1;
        std::string size = std::to_string(std::abs(exponent));
        return Sign() + text + (exponent < 0 ? "E-" : "E+") + (size.size() < 2 ? "0" : "") + size;
    }

private:
    std::string Sign() const { return m_negative && !IsZero() ? "-" : ""; }
    // 1 = the ones, 2 = the tens, 0 = the tenths
    char DigitAt(int place) const
    {
        // For 12.5 the digits are "125" and the point is 2, so place 2 is '1' and place 0 is '5'.
        // Places outside the digits read as '0', which does the padding.
        int index = m_point - place;
        return index >= 0 && index < static_cast<int>(m_digits.size()) ? m_digits[index] : '0';
    }

    bool m_negative;
    std::string m_digits;
    int m_point = 0;
};

// "D2", "F1", "N0", "X2": a letter and how many digits, -1 where none are named.
struct NamedFormat
{
    char letter;
    int digits = -1;
};

std::optional<NamedFormat> ReadNamed(std::string_view format)
{
    // The format must not be empty; Write deals with that case before. Small letters count as
    // capitals.
    NamedFormat named{ToUpper(format.substr(0, 1))[0]};
    if (std::string_view("DFNXRG").find(named.letter) == std::string_view::npos) return std::nullopt;
    if (format.size() == 1) return named;
    auto [end, error] = std::from_chars(format.data() + 1, format.data() + format.size(), named.digits);
    // The number must use up the rest and not be negative, so "F-1" is refused. A refused format
    // is then tried as a pattern.
    bool sensible = error == std::errc() && end == format.data() + format.size() && named.digits >= 0;
    return sensible && named.digits <= mostDigits ? std::optional(named) : std::nullopt;
}

std::string WriteHex(int64_t number, NamedFormat named, bool lower)
{
    char text[20];
    // A number that fits 32 bits is written from 32, so -1 is "FFFFFFFF" and not sixteen F's.
    bool fits = static_cast<int32_t>(number) == number;
    auto bits = fits ? static_cast<uint32_t>(number) : static_cast<uint64_t>(number);
    std::string digits(text, std::to_chars(text, text + sizeof text, bits, 16).ptr);
    digits.insert(0, std::max(named.digits - static_cast<int>(digits.size()), 0), '0');
    return lower ? digits : ToUpper(digits);
}

std::string WriteNamed(const WrittenDecimal& number, NamedFormat named)
{
    switch (named.letter) {
    // "D3" writes 7 as "007"; a real number is rounded to a whole one.
    case 'D': return number.Write({.leastWhole = std::max(named.digits, 1), .mostFraction = 0});
    case 'F':
    case 'N': {
        // Two decimals unless named, so "N" writes 1234.5 as "1,234.50".
        int digits = named.digits < 0 ? 2 : named.digits;
        return number.Write({.leastFraction = digits, .mostFraction = digits, .grouped = named.letter == 'N'});
    }
    default: return number.WriteShortest();
    }
}

// "00", "#.##", "###,###" with whatever text around it
std::string WritePattern(const WrittenDecimal& number, std::string_view format)
{
    size_t begin = format.find_first_of("0#");
    if (begin == std::string_view::npos) return number.WriteShortest();
    size_t end = std::min(format.find_first_not_of("0#,.", begin), format.size());
    std::string_view pattern = format.substr(begin, end - begin);
    std::string_view whole = pattern.substr(0, pattern.find('.'));
    // Steps over the dot; the limit keeps substr from throwing where there is none.
    std::string_view fraction = pattern.substr(std::min(whole.size() + 1, pattern.size()));

    size_t zero = whole.find('0');
    auto count = [](std::string_view text, auto... c) {
        return static_cast<int>(std::ranges::count_if(text, [=](char at) { return ((at == c) || ...); }));
    };
    WrittenDecimal::Look look;
    // Counts from the first 0 on: "#00" asks for at least 2 digits, "0##" for 3 and "###" for
    // none.
    look.leastWhole = zero == std::string_view::npos ? 0 : count(whole.substr(zero), '0', '#');
    // Up to the last 0 the places are compulsory. "0.0#" gives least 1 and most 2, so 1.5 stays
    // "1.5" and 1.234 becomes "1.23".
    look.leastFraction = count(fraction.substr(0, fraction.rfind('0') + 1), '0', '#');
    look.mostFraction = count(fraction, '0', '#');
    look.grouped = whole.find(',') != std::string_view::npos;
    std::string text = number.Write(look);
    // The text in front goes behind the minus, so "$0.00" writes -3 as "-$3.00".
    size_t sign = text.starts_with('-');
    text.insert(sign, format.substr(0, begin));
    return text.append(format.substr(end));
}

// What stands between the braces of "{1,-5:00}".
struct Placeholder
{
    size_t index;
    int width = 0;
    std::string_view format;
};

std::optional<Placeholder> ReadPlaceholder(std::string_view text, size_t next)
{
    Placeholder result{next};
    const char* end = text.data() + text.size();
    auto [at, indexError] = std::from_chars(text.data(), end, result.index);
    // Having no digits is fine, as the index then keeps the value of next; a number too large is
    // not.
    if (indexError == std::errc::result_out_of_range) return std::nullopt;
    if (at < end && *at == ',') {
        auto [after, error] = std::from_chars(at + 1, end, result.width);
        // from_chars skips no blanks, so "{0, 5}" is refused and stays as written.
        if (error != std::errc() || std::abs(result.width) > widest) return std::nullopt;
        at = after;
    }
    if (at < end && *at == ':') {
        result.format = {at + 1, end};
        at = end;
    }
    // Anything left over, as in "{name}", means this was no placeholder.
    return at == end ? std::optional(result) : std::nullopt;
}

std::string Pad(std::string text, int width)
{
    // A positive width puts the blanks in front, a negative one behind. Length is counted in units
    // and not bytes, and a longer text isn't cut.
    int missing = std::abs(width) - static_cast<int>(ToUnits(text).size());
    if (missing > 0) text.insert(width > 0 ? 0 : text.size(), missing, ' ');
    return text;
}

} // namespace

std::string FormatArgument::Write(std::string_view format) const
{
    if (m_kind == Kind::Text) return std::string(m_text);
    if (m_kind == Kind::Letter) return std::string(1, static_cast<char>(m_whole));
    bool real = m_kind == Kind::Float || m_kind == Kind::Double;
    // Has to come before WrittenDecimal, which expects digits and an exponent.
    if (real && !std::isfinite(m_real)) return std::isnan(m_real) ? "NaN" : m_real < 0 ? "-Infinity" : "Infinity";

    // A float goes back to float first, so 0.1f is written as "0.1" and not with the extra digits
    // it has as a double. An unsigned number gets its full range back the same way.
    WrittenDecimal number = m_kind == Kind::Whole      ? WrittenDecimal(m_whole)
                            : m_kind == Kind::Unsigned ? WrittenDecimal(static_cast<uint64_t>(m_whole), false)
                            : m_kind == Kind::Float    ? WrittenDecimal(static_cast<float>(m_real))
                                                       : WrittenDecimal(m_real);
    if (format.empty()) return real ? number.WriteShortest() : number.Write({});
    auto named = ReadNamed(format);
    if (!named) return WritePattern(number, format);
    if (named->letter == 'X' && !real) return WriteHex(m_whole, *named, format[0] == 'x');
    return WriteNamed(number, *named);
}

std::string FormatList(std::string_view format, std::initializer_list<FormatArgument> arguments)
{
    std::string text;
    size_t next = 0;
    while (!format.empty()) {
        size_t brace = std::min(format.find_first_of("{}"), format.size());
        text += format.substr(0, brace);
        format.remove_prefix(brace);
        if (format.empty()) break;
        // Checked before placeholders, so "{{0}}" comes out as "{0}".
        if (format.size() > 1 && format[1] == format[0]) {
            text += format[0];
            format.remove_prefix(2);
            continue;
        }
        size_t end = format[0] == '{' ? format.find('}') : std::string_view::npos;
        auto place = end == std::string_view::npos ? std::nullopt : ReadPlaceholder(format.substr(1, end - 1), next);
        // Only the brace is copied, and the search goes on right behind it, so a good placeholder
        // further on still works.
        if (!place || place->index >= arguments.size()) {
            text += format[0];
            format.remove_prefix(1);
            continue;
        }
        // Only a placeholder without an index moves on, so "{} {0} {}" takes the arguments 0, 0
        // and 1.
        next += format[1] < '0' || format[1] > '9';
        text += Pad(arguments.begin()[place->index].Write(place->format), place->width);
        format.remove_prefix(end + 1);
    }
    return text;
}

} // namespace engine
