/*
 * Cuts, rewrites and decodes texts for StringUtility. Split turns the text into UTF-16 units, lets
 * LocateDelimiters and Quoting find the cuts outside quotes, and turns the pieces back into UTF-8.
 * SplitQuoted has its own simpler scan over bytes. Unicode escapes go from UnicodeRegexToString
 * through DecodeUtf32Escape to SignOf, whose replacement sign reports a number that can't be
 * decoded.
 */
#include "game/framework/common/string_utility.h"

#include <algorithm>
#include <charconv>

#include "engine/core/error.h"
#include "engine/io/regex.h"

namespace NerioGame {

namespace {

// Tells whether the text read so far ends inside quotes. Opening quotes are looked for first, so a pair of equal quotes
// never closes. `LocateDelimiters` passes each letter once for every delimiter.
struct Quoting
{
    // Opener and closer alternate, as in "()[]"; an odd sign at the end is ignored.
    std::u16string quoteChars;
    int depth = 0;
    char16_t opener = 0, closer = 0;

    void Take(char16_t letter)
    {
        if (depth > 0) {
            // Only the pair that opened the part counts here, so it may nest: with "()" the text
            // "(a(b)c)" goes 1, 2, 1, 0. With two delimiters each letter counts twice, 2, 4, 2, 0,
            // and still comes out even.
            depth += letter == opener ? 1 : letter == closer ? -1 : 0;
            return;
        }
        for (size_t i = 0; i + 1 < quoteChars.size(); i += 2) {
            if (letter != quoteChars[i]) continue;
            depth = 1;
            opener = letter;
            closer = quoteChars[i + 1];
            return;
        }
    }
};

std::vector<size_t> LocateDelimiters(std::u16string_view s, std::u16string_view delimiters, std::string_view quoteChars)
{
    std::vector<size_t> found;
    Quoting quoting{ToUnits(quoteChars)};
    for (size_t i = 0; i < s.size(); ++i) {
        for (char16_t delimiter : delimiters) {
            if (quoting.depth == 0 && s[i] == delimiter) {
                found.push_back(i);
                break;
            }
            quoting.Take(s[i]);
        }
    }
    return found;
}

std::string Trimmed(std::string_view text, bool trim)
{
    return std::string(trim ? Trim(text) : text);
}

// Doubles as the mark of failure that UnicodeRegexToString compares against.
constexpr std::string_view noSign = "\uFFFD";

std::string SignOf(uint32_t code)
{
    // 0xD800 to 0xDFFF are halves of surrogate pairs and no signs of their own; Unicode ends at
    // 0x10FFFF.
    bool isSign = code < 0xD800 || (code > 0xDFFF && code <= 0x10FFFF);
    if (!isSign) return std::string(noSign);
    if (code < 0x10000) return ToUtf8(std::u16string(1, static_cast<char16_t>(code)));
    // 0xD7C0 is 0xD800 less 0x40, which takes off the 0x10000 that a pair leaves out. For 0x1F600:
    // 0xD7C0 + 0x7D is 0xD83D, and 0xDC00 + 0x200 is 0xDE00.
    return ToUtf8(
        std::u16string{static_cast<char16_t>(0xD7C0 + (code >> 10)), static_cast<char16_t>(0xDC00 + (code & 0x3FF))});
}

} // namespace

std::vector<std::string> StringUtility::Split(std::string_view s, std::string_view delimiters, bool trimTokens,
                                              bool ignoreEmptyTokens, std::string_view quoteChars)
{
    // The text comes back as it is, without trimming and even when it is empty.
    if (delimiters.empty()) return {std::string(s)};
    std::u16string units = ToUnits(s);
    std::vector<size_t> ends = LocateDelimiters(units, ToUnits(delimiters), quoteChars);
    // The end of the text closes the last item, so "a," gives "a" and an empty item, and an empty
    // text gives one empty item.
    ends.push_back(units.size());
    std::vector<std::string> items;
    size_t begin = 0;
    for (size_t end : ends) {
        std::string item = Trimmed(ToUtf8(std::u16string_view(units).substr(begin, end - begin)), trimTokens);
        // Tested after trimming, so an item of blanks counts as empty when tokens are trimmed.
        if (!item.empty() || !ignoreEmptyTokens) items.push_back(std::move(item));
        begin = end + 1;
    }
    return items;
}

std::vector<std::string> StringUtility::SplitQuoted(std::string_view s, char quoteChar, char delimiter, bool trim)
{
    std::vector<std::string> items;
    bool isQuoted = false;
    size_t begin = 0;
    for (size_t i = 0; i < s.size(); ++i) {
        if (s[i] == quoteChar) isQuoted = !isQuoted;
        // Empty items between delimiters stay: ",a" gives an empty item and "a".
        if (s[i] != delimiter || isQuoted) continue;
        items.push_back(Trimmed(s.substr(begin, i - begin), trim));
        begin = i + 1;
    }
    if (begin < s.size()) items.push_back(Trimmed(s.substr(begin), trim));
    return items;
}

std::string StringUtility::StripEnds(std::string_view text)
{
    std::u16string units = ToUnits(text);
    // Texts of one or two units have nothing between their ends and give an empty text.
    return units.size() > 2 ? ToUtf8(std::u16string_view(units).substr(1, units.size() - 2)) : "";
}

std::string StringUtility::CamelCaseToWords(std::string_view camelCase)
{
    std::string words;
    for (char c : camelCase) {
        // The first letter keeps its case, and each later capital from A to Z begins a word:
        // "MaxHP" becomes "Max h p".
        bool beginsWord = !words.empty() && c >= 'A' && c <= 'Z';
        words += beginsWord ? " " + ToLower({&c, 1}) : std::string(1, c);
    }
    return words;
}

std::string StringUtility::InsertSpacing(std::string_view text, int spacingIndex)
{
    std::u16string units = ToUnits(text);
    // Goes from the end to the front, so that an insertion doesn't shift the places still to come:
    // "12345" and 3 gives "12345 ", then "12 345 ". The step must be above 0, or the loop never
    // gets down to 0.
    for (int at = static_cast<int>(units.size()); at > 0; at -= spacingIndex) units.insert(at, 1, u' ');
    return ToUtf8(units);
}

bool StringUtility::TryParseValueCount(std::string_view combined, std::string& value, int32_t& count)
{
    auto parts = engine::Split(combined, '=');
    value = parts[0];
    // A name alone means one of it: "coin" gives 1. An empty text gives 0 and fails. When there is
    // a "=", the number read below replaces this 0.
    count = parts.size() == 1 && !combined.empty();
    return parts.size() == 1 ? !combined.empty() : ReadNumber(parts[1], count);
}

std::string StringUtility::ValueCountText(std::string_view value, int32_t count)
{
    return count == 1 ? std::string(value) : Format("{0}={1}", value, count);
}

std::string StringUtility::UnicodeRegexToString(std::string_view source)
{
    static const Regex escape(R"((\\u[0-9A-F]{8}))", Regex::Letters::AnyCase);
    std::u16string units = ToUnits(source);
    std::string text;
    size_t begin = 0;
    // Matches are placed in UTF-16 units, so the text between them has to be cut from the units,
    // not from the UTF-8 source.
    for (auto& match : escape.FindAll(units)) {
        text += ToUtf8(std::u16string_view(units).substr(begin, match[0].begin - begin));
        std::string written = ToUtf8(match[0].text), sign = DecodeUtf32Escape(written);
        text += sign == noSign ? written : sign;
        begin = match[0].End();
    }
    return text + ToUtf8(std::u16string_view(units).substr(begin));
}

std::string StringUtility::DecodeUtf32Escape(std::string_view srcText)
{
    uint32_t code = 0;
    // Skips the backslash and the letter after it; a text shorter than these two makes substr
    // throw. Eight hex digits always fit into 32 bits.
    std::string_view digits = srcText.substr(2, 8);
    std::from_chars(digits.data(), digits.data() + digits.size(), code, 16);
    return SignOf(code);
}

std::string StringUtility::UnescapeControls(std::string_view inputString)
{
    // Paired by position: the letter found at 2 in the first, "n", stands for the sign at 2 in the
    // second.
    constexpr std::string_view letters = "trn\\", signs = "\t\r\n\\";
    std::string text;
    for (size_t i = 0; i < inputString.size(); ++i) {
        if (inputString[i] != '\\') {
            text += inputString[i];
            continue;
        }
        if (++i == inputString.size()) throw Error("a text ends within an escape");
        size_t known = letters.find(inputString[i]);
        // An unknown escape keeps its backslash, so "\q" stays "\q".
        text += known == std::string_view::npos ? "\\" + std::string(1, inputString[i]) : std::string(1, signs[known]);
    }
    return text;
}

} // namespace NerioGame
