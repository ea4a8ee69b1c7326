/*
 * Gives each UTF-16 unit of a text one rule that says whether a line may begin with it. A first
 * pass judges pairs of neighbours by their character class, a second looks for words inside Thai
 * runs with libthai, and a third keeps Japanese phrases together. The order counts, since the
 * later passes start from the rules of the first: Thai words turn AtNeed into Allowed, Japanese
 * phrases turn Allowed into Within.
 */
#include "engine/ui/type/line_breaks.h"

#include <algorithm>
#include <memory>
#include <string>

#include <thai/thbrk.h>
#include <thai/thwchar.h>

#include "engine/io/files.h"

namespace engine {

namespace {

constexpr std::u16string_view closing = u"!%),.:;?]}°»’”…‰、。々〉》」』】〕〗〞〟ー・゛゜ゝゞヽヾ"
                                        u"ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ！％），．：；？］｝～｡｣､･ｰ";
constexpr std::u16string_view opening = u"$([{£¥«‘“〈《「『【〔〖〝＄（［｛￡￥｢";
constexpr std::u16string_view gluing = u"\u00A0\u2007\u2011\u202F\u2060\uFEFF"; // no break on either side

bool IsOneOf(char16_t unit, std::u16string_view set)
{
    return set.find(unit) != set.npos;
}

bool IsThai(char16_t unit)
{
    return unit >= 0x0E01 && unit <= 0x0E5B;
}

bool IsLeadingThaiVowel(char16_t unit)
{
    return unit >= 0x0E40 && unit <= 0x0E44;
}

// Signs that are words of their own. Korean is written with blanks and keeps its words.
bool IsIdeographic(char16_t unit)
{
    return (unit >= 0x2E80 && unit <= 0x9FFF) || (unit >= 0xF900 && unit <= 0xFAFF) ||
           (unit >= 0xFE30 && unit <= 0xFE4F) || (unit >= 0xFF00 && unit <= 0xFFEF) ||
           (unit >= 0xD840 && unit <= 0xD87F); // leading halves of the rarer ones
}

bool IsHiragana(char16_t unit)
{
    return unit >= 0x3041 && unit <= 0x3096;
}

bool IsKatakana(char16_t unit)
{
    return (unit >= 0x30A1 && unit <= 0x30FA) || unit == u'ー';
}

bool IsJapaneseWord(char16_t unit)
{
    return IsHiragana(unit) || IsKatakana(unit) || (unit >= 0x4E00 && unit <= 0x9FFF) || unit == u'々' ||
           (unit >= u'0' && unit <= u'9') || (unit >= u'A' && unit <= u'Z') || (unit >= u'a' && unit <= u'z');
}

// A phrase is a word with the endings and particles after it. Those are hiragana, and the next word usually isn't, but
// for the polite "o" or "go" before it.
void KeepJapanesePhrases(std::u16string_view text, std::vector<BreakRule>& rules)
{
    // In はお茶 the break before お stays Allowed, because a sign that isn't hiragana follows it, and
    // the one before 茶 becomes Within.
    auto isPolite = [text](size_t i) {
        return (text[i] == u'お' || text[i] == u'ご') && i + 1 < text.size() && IsJapaneseWord(text[i + 1]) &&
               !IsHiragana(text[i + 1]);
    };
    for (size_t i = 1; i < text.size(); ++i) {
        if (rules[i] != BreakRule::Allowed || !IsJapaneseWord(text[i - 1]) || !IsJapaneseWord(text[i])) continue;
        // In 私は本を読む the breaks before 本 and 読 stay, as each follows hiragana without being
        // hiragana. The others become Within, which leaves 私は, 本を and 読む whole.
        bool beginsWord = IsHiragana(text[i - 1]) && !isPolite(i - 1) && (!IsHiragana(text[i]) || isPolite(i));
        if (!beginsWord) rules[i] = BreakRule::Within;
    }
}

void BreakThaiWords(std::u16string_view text, size_t first, size_t end, std::vector<BreakRule>& rules)
{
    static const std::string path = Files::AssetFolder() + "/Fonts/thbrk.tri";
    static const std::unique_ptr<ThBrk, void (*)(ThBrk*)> dictionary(th_brk_new(path.c_str()), th_brk_delete);
    // Without a dictionary the rules stay as they were, so a Thai run is broken only at need.
    if (!dictionary) return;
    std::vector<thchar_t> letters;
    // One unit becomes one TIS-620 byte, so a place that libthai returns is also an offset from
    // `first`. The zero ends its string.
    for (size_t i = first; i < end; ++i) letters.push_back(th_uni2tis(text[i]));
    letters.push_back(0);
    std::vector<int> places(letters.size());
    int count = th_brk_find_breaks(dictionary.get(), letters.data(), places.data(), places.size());
    for (int i = 0; i < count; ++i) {
        auto& rule = rules[first + places[i]];
        // A rule of Never must survive: it keeps marks and leading vowels with their consonant,
        // whatever the dictionary says.
        if (rule == BreakRule::AtNeed) rule = BreakRule::Allowed;
    }
}

BreakRule RuleBetween(char16_t before, char16_t after)
{
    // These come first because no later case may loosen them: a mark or the second half of a
    // surrogate pair can't begin a line, and a leading Thai vowel is stored before the consonant
    // it belongs to.
    if (IsMark(after) || (after & 0xFC00) == 0xDC00 || IsLeadingThaiVowel(before)) return BreakRule::Never;
    if (IsOneOf(before, gluing) || IsOneOf(after, gluing) || IsBlank(after)) return BreakRule::AtNeed;
    if (IsOneOf(after, closing) || IsOneOf(before, opening)) return BreakRule::AtNeed;
    bool isWideDash = after == u'–' || after == u'—'; // stays with what it follows
    if (IsBlank(before)) return isWideDash ? BreakRule::AtNeed : BreakRule::Allowed;
    bool isDash = before == u'-' || before == u'–' || before == u'—';
    // "well-known" may break before the "k", but in "1990-1995" or "-5" the digit after the dash
    // leaves it at AtNeed.
    if (isDash && !(after >= u'0' && after <= u'9')) return BreakRule::Allowed;
    return IsIdeographic(before) || IsIdeographic(after) ? BreakRule::Allowed : BreakRule::AtNeed;
}

} // namespace

bool IsBlank(char16_t unit)
{
    return unit == u' ' || unit == u'\t' || unit == u'\n' || unit == u'\r' || unit == 0x200B || unit == 0x3000;
}

bool IsMark(char16_t unit)
{
    return (unit >= 0x0300 && unit <= 0x036F) || (unit >= 0x0E30 && unit <= 0x0E3A) || // Thai vowels that follow
           (unit >= 0x0E45 && unit <= 0x0E4E && unit != 0x0E46) || unit == 0x200D || unit == 0x3099 || unit == 0x309A ||
           (unit >= 0xFE00 && unit <= 0xFE0F);
}

void FindLineBreaks(std::u16string_view text, std::vector<BreakRule>& rules)
{
    // The first unit has nothing before it and keeps Never; an empty text gives no rules.
    rules.assign(text.size(), BreakRule::Never);
    for (size_t i = 1; i < text.size(); ++i) rules[i] = RuleBetween(text[i - 1], text[i]);
    for (size_t i = 0; i < text.size(); ++i) {
        if (!IsThai(text[i])) continue;
        size_t end = i;
        while (end < text.size() && IsThai(text[end])) ++end;
        BreakThaiWords(text, i, end, rules);
        // The unit at `end` is known not to be Thai, so the loop's own step may pass over it.
        i = end;
    }
    // Hiragana tells Japanese from Chinese here: without it, the signs of a text stay breakable
    // one by one.
    if (std::ranges::any_of(text, IsHiragana)) KeepJapanesePhrases(text, rules);
}

} // namespace engine
