/*
 * Converts text between UTF-8 and UTF-16 one code point at a time, and holds small helpers that
 * cut, join and change text or read numbers. Nothing here throws on malformed input: the
 * converters put a replacement mark in its place, and the number readers return false. Trim and
 * Split hand back views into the caller's text, so that text must outlive their results.
 */
#include "engine/core/text.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace engine {

namespace {

constexpr char32_t broken = 0xFFFD;

// Takes one code point off the front. Accepts lone halves of surrogate pairs, so that every text in UTF-16 can be
// turned into UTF-8 and back.
char32_t TakeCodePoint(std::string_view& text)
{
    auto lead = static_cast<unsigned char>(text[0]);
    size_t length = lead < 0x80                   ? 1
                    : lead >= 0xC2 && lead < 0xE0 ? 2
                    : (lead & 0xF0) == 0xE0       ? 3
                    : (lead & 0xF8) == 0xF0       ? 4
                                                  : 0;
    // A stray continuation byte, 0xC0, 0xC1 or anything from 0xF8 up can't start a code point.
    if (length == 0) return text.remove_prefix(1), broken;
    // The shift leaves the lead's payload bits: 0x1F for two bytes, 0x0F for three, 0x07 for four.
    char32_t code = length == 1 ? lead : lead & (0x7F >> length);
    for (size_t i = 1; i < length; ++i) {
        // Drops just the bytes before the one that doesn't fit, as that one may start the next
        // code point.
        if (i >= text.size() || (text[i] & 0xC0) != 0x80) return text.remove_prefix(i), broken;
        code = code << 6 | (text[i] & 0x3F);
    }
    text.remove_prefix(length);
    // Two bytes need no check here, since leads below 0xC2 were refused above.
    bool overlong = (length == 3 && code < 0x800) || (length == 4 && code < 0x10000);
    return overlong || code > 0x10FFFF ? broken : code;
}

// For example 0x20AC becomes E2 82 AC: the top 4 bits, then 6, then 6.
void AddCodePoint(std::string& text, char32_t code)
{
    auto add = [&text](char32_t byte) { text += static_cast<char>(byte); };
    if (code < 0x80) return add(code);
    if (code < 0x800) {
        add(0xC0 | code >> 6);
    } else if (code < 0x10000) {
        add(0xE0 | code >> 12);
        add(0x80 | (code >> 6 & 0x3F));
    } else {
        add(0xF0 | code >> 18);
        add(0x80 | (code >> 12 & 0x3F));
        add(0x80 | (code >> 6 & 0x3F));
    }
    add(0x80 | (code & 0x3F));
}

template<class T> bool ReadWhole(std::string_view text, T& value)
{
    // `from_chars` takes no plus sign. "+5" is read as 5, while "+-5" keeps its plus and fails.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    T number;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size()) return false;
    if constexpr (std::is_floating_point_v<T>) {
        // `from_chars` also reads "inf" and "nan".
        if (!std::isfinite(number)) return false;
    }
    value = number;
    return true;
}

// Works byte by byte; the bytes of longer UTF-8 sequences lie outside both letter ranges and stay
// as they are.
template<char first, char last, int step> std::string Shift(std::string_view text)
{
    std::string result(text);
    for (char& c : result) {
        if (c >= first && c <= last) c = static_cast<char>(c + step);
    }
    return result;
}

} // namespace

std::u16string ToUnits(std::string_view utf8)
{
    std::u16string units;
    // Enough for any input, since no code point gives more units than it had bytes.
    units.reserve(utf8.size());
    while (!utf8.empty()) {
        char32_t code = TakeCodePoint(utf8);
        if (code < 0x10000) {
            units += static_cast<char16_t>(code);
        } else {
            // 0xD7C0 is 0xD800 less 0x10000 >> 10. So 0x1F600 gives 0xD7C0 + 0x7D = 0xD83D, then
            // 0xDC00 + 0x200 = 0xDE00.
            units += static_cast<char16_t>(0xD7C0 + (code >> 10));
            units += static_cast<char16_t>(0xDC00 + (code & 0x3FF));
        }
    }
    return units;
}

std::string ToUtf8(std::u16string_view units)
{
    std::string text;
    text.reserve(units.size());
    for (size_t i = 0; i < units.size(); ++i) {
        char32_t code = units[i];
        bool pair = (code & 0xFC00) == 0xD800 && i + 1 < units.size() && (units[i + 1] & 0xFC00) == 0xDC00;
        // Steps over the second half too, so that it isn't written again by itself.
        if (pair) code = 0x10000 + ((code & 0x3FF) << 10) + (units[++i] & 0x3FF);
        AddCodePoint(text, code);
    }
    return text;
}

std::string_view Trim(std::string_view text)
{
    constexpr std::string_view blanks = " \t\r\n\v\f";
    size_t begin = text.find_first_not_of(blanks);
    return begin == std::string_view::npos ? std::string_view()
                                           : text.substr(begin, text.find_last_not_of(blanks) + 1 - begin);
}

std::vector<std::string_view> Split(std::string_view text, char separator)
{
    std::vector<std::string_view> parts;
    // `<=` keeps an empty last part: "a,,b," gives "a", "", "b" and "", and an empty text gives
    // one empty part.
    for (size_t begin = 0; begin <= text.size();) {
        size_t end = std::min(text.find(separator, begin), text.size());
        parts.push_back(text.substr(begin, end - begin));
        begin = end + 1;
    }
    return parts;
}

std::string Join(const std::vector<std::string>& parts, std::string_view separator)
{
    std::string text;
    for (size_t i = 0; i < parts.size(); ++i) {
        if (i > 0) text += separator;
        text += parts[i];
    }
    return text;
}

std::string Replace(std::string_view text, std::string_view what, std::string_view with)
{
    // An empty text would be found at the front forever.
    if (what.empty()) return std::string(text);
    std::string result;
    // Goes on behind each match, so inserted text isn't searched: "aa" to "b" turns "aaa" into
    // "ba".
    for (size_t found; (found = text.find(what)) != std::string_view::npos; text.remove_prefix(found + what.size())) {
        result += text.substr(0, found);
        result += with;
    }
    return result += text;
}

std::string ToLower(std::string_view text)
{
    return Shift<'A', 'Z', 'a' - 'A'>(text);
}

std::string ToUpper(std::string_view text)
{
    return Shift<'a', 'z', 'A' - 'a'>(text);
}

bool ReadNumber(std::string_view text, int32_t& value)
{
    return ReadWhole(text, value);
}

bool ReadNumber(std::string_view text, int64_t& value)
{
    return ReadWhole(text, value);
}

bool ReadNumber(std::string_view text, float& value)
{
    return ReadWhole(text, value);
}

bool ReadNumber(std::string_view text, double& value)
{
    return ReadWhole(text, value);
}

} // namespace engine
