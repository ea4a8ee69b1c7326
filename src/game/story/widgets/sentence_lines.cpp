#include "game/story/widgets/sentence_lines.h"

#include <algorithm>
#include <cmath>
#include <string_view>
#include <vector>

#include "engine/core/text.h"

namespace NerioGame {

using namespace engine;

namespace {

constexpr size_t leastLetters = 6; // of a line; "P.S." doesn't stand alone

bool IsOneOf(char16_t unit, std::u16string_view set)
{
    return set.find(unit) != set.npos;
}

bool IsThai(char16_t unit)
{
    constexpr char16_t repeats = u'ๆ'; // stands between blanks within a phrase
    return unit >= 0x0E01 && unit <= 0x0E5B && unit != repeats;
}

// Thai has no full stop: a blank parts its phrases.
bool BeginsSentence(std::u16string_view text, size_t at)
{
    if (IsOneOf(text[at], u" .!?…。！？”’»“」』）)")) return false;
    size_t last = at - 1;
    bool isAfterBlank = text[last] == u' ';
    if (isAfterBlank && last > 0) --last;
    if (isAfterBlank && IsThai(text[last]) && IsThai(text[at])) return true;
    while (last > 0 && IsOneOf(text[last], u"”’»“」』）)")) --last;
    bool isNumber = text[last] == u'.' && last > 0 && text[last - 1] >= u'0' && text[last - 1] <= u'9'; // 31. Dezember
    return IsOneOf(text[last], u"。！？") || (isAfterBlank && !isNumber && IsOneOf(text[last], u".!?…"));
}

std::vector<size_t> SentencesIn(std::u16string_view text)
{
    std::vector<size_t> places;
    for (size_t i = leastLetters; i + leastLetters <= text.size(); ++i) {
        bool isLongEnough = places.empty() || i - places.back() >= leastLetters;
        if (isLongEnough && BeginsSentence(text, i)) places.push_back(i);
    }
    return places;
}

void BreakBefore(std::u16string& text, size_t at)
{
    if (text[at - 1] == u' ')
        text[at - 1] = u'\n';
    else
        text.insert(at, 1, u'\n');
}

// Whether a sentence that needs several lines leaves a word alone in its last one.
bool LeavesWordAlone(const std::string& lines, const Text& box, float width)
{
    constexpr float least = 0.3f; // of the width
    return std::ranges::any_of(Split(lines, '\n'), [&](std::string_view sentence) {
        float length = box.SizeOf(sentence).x;
        return length > width && std::fmod(length, width) < width * least;
    });
}

} // namespace

std::string WithSentenceLines(const std::string& text, const Text& box, float width)
{
    float height = box.SizeOf(text, width).y;
    if (height <= box.SizeOf(text).y) return text; // a single line, or as many as it asks for
    std::u16string units = ToUnits(text);
    auto places = SentencesIn(units);

    // Two such ends are better than one; then the narrowest, whose lines are the most even.
    std::string best = text;
    size_t mostEnds = 0;
    float leastWidth = 0;
    for (size_t first = 0; first < places.size(); ++first) {
        for (size_t second = first; second < places.size(); ++second) {
            size_t ends = first == second ? 1 : 2;
            if (ends < mostEnds) continue;
            std::u16string broken = units;
            if (ends == 2) BreakBefore(broken, places[second]);
            BreakBefore(broken, places[first]);
            std::string candidate = ToUtf8(broken);
            Vec2 size = box.SizeOf(candidate, width);
            if (size.y > height || (ends == mostEnds && size.x >= leastWidth)) continue;
            if (LeavesWordAlone(candidate, box, width)) continue;
            best = candidate;
            mostEnds = ends;
            leastWidth = size.x;
        }
    }
    return best;
}

float EvenWidth(const std::string& text, const Text& box, float greatest)
{
    constexpr float narrowest = 0.7f, step = 6;
    float height = box.SizeOf(text, greatest).y, width = greatest * narrowest;
    while (width < greatest && box.SizeOf(text, width).y > height) width += step;
    return std::min(width, greatest);
}

} // namespace NerioGame
