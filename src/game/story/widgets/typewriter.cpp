/*
 * Types a text letter by letter, with colour tags left whole. ShowText splits it into UTF-16
 * units, FindColorSpans notes where the colours are, and TypeText moves `index` on with
 * RevealNext. Each step sets the full text again with the rest transparent, so the lines are laid
 * out as they will be at the end. Completing the text calls `endAction`; StandStill and ClearText
 * drop it.
 */
#include "game/story/widgets/typewriter.h"

#include <algorithm>
#include <utility>

#include "engine/core/text.h"
#include "engine/ui/type/line_breaks.h"

namespace NerioGame {

REGISTER_TYPE(Typewriter);

namespace {

constexpr std::u16string_view openingTag = u"<color=", closingTag = u"</color>", hidden = u"#00000000";
constexpr double secondsALetter = 0.008; // less than a frame

std::u16string TagOf(const std::u16string& color)
{
    std::u16string tag(openingTag);
    tag.append(color).append(1, u'>');
    return tag;
}

std::u16string ReplaceAll(std::u16string text, const std::u16string& what, const std::u16string& with)
{
    // Goes on behind the replacement, so it ends even if a span already has the hidden colour and
    // both tags are equal.
    for (size_t at = text.find(what); at != text.npos; at = text.find(what, at + with.size()))
        text.replace(at, what.size(), with);
    return text;
}

bool BelongsToLetterBefore(char16_t unit)
{
    // The second half of a surrogate pair counts too: U+1F600 is D83D DE00, and stopping between
    // the two would cut the letter apart.
    return IsMark(unit) || (unit & 0xFC00) == 0xDC00;
}

} // namespace

void Typewriter::Created()
{
    textComponent = Get<Text>();
}

void Typewriter::ShowText(std::string_view text, Action<> end, bool animation)
{
    StopRoutines();
    fullText = ToUnits(text);
    endAction = std::move(end);
    FindColorSpans();
    if (animation)
        StartRoutine(TypeText());
    else
        StopTextAnim();
}

void Typewriter::StopTextAnim()
{
    StopRoutines();
    textComponent->SetText(ToUtf8(fullText));
    // Emptied before the call, so the action may start a new text with an end of its own.
    std::exchange(endAction, {})();
}

void Typewriter::ClearText()
{
    StandStill();
    textComponent->SetText("");
}

void Typewriter::StandStill()
{
    StopRoutines();
    endAction = {};
}

void Typewriter::FindColorSpans()
{
    colorSpans.clear();
    constexpr std::u16string_view opening = u"<color=#";
    for (size_t begin = fullText.find(opening); begin != fullText.npos; begin = fullText.find(opening, begin)) {
        // For "<color=#f00>Hi</color>" the value runs from 7 to 11, so the colour keeps its "#",
        // and `end` is 14. A tag left open stops the search, and the spans found before it remain.
        size_t valueAt = begin + openingTag.size(), valueEnd = fullText.find(u'>', begin);
        size_t end = fullText.find(closingTag, begin);
        if (end == fullText.npos || valueEnd > end) return;
        colorSpans.push_back(
            {static_cast<int>(begin), static_cast<int>(end), fullText.substr(valueAt, valueEnd - valueAt)});
        begin = end + closingTag.size();
    }
}

Routine Typewriter::TypeText()
{
    index = 0;
    currentSpan = 0;
    textComponent->SetText("");
    co_await Seconds(secondsALetter);
    // Runs once even for an empty text, where RevealNext holds `index` at 0, so the end is still
    // reported.
    do {
        RevealNext();
        textComponent->SetText(ToUtf8(WithTransparentTail()));
        co_await Seconds(secondsALetter);
    } while (index < static_cast<int>(fullText.size()));
    std::exchange(endAction, {})();
}

// One letter, with the tags and marks around it.
void Typewriter::RevealNext()
{
    const int length = static_cast<int>(fullText.size());
    bool hasSpan = currentSpan < colorSpans.size();
    // With the text "<color=#f00>Hi</color>", the first step skips the 12 units of the tag and
    // takes "H", to 13. The second takes "i", reaches 14 and skips the closing tag, to 22.
    if (hasSpan && index == colorSpans[currentSpan].beginIndex)
        index += static_cast<int>(TagOf(colorSpans[currentSpan].color).size());
    if (!hasSpan || index < colorSpans[currentSpan].endIndex) ++index;
    while (index < length && BelongsToLetterBefore(fullText[index])) ++index;
    if (hasSpan && index == colorSpans[currentSpan].endIndex) {
        index += static_cast<int>(closingTag.size());
        ++currentSpan;
    }
    index = std::min(index, length);
}

std::u16string Typewriter::WithTransparentTail() const
{
    std::u16string shown = fullText.substr(0, index), rest = fullText.substr(index);
    // Inside a span the shown part needs its own closing tag, and the old one must leave the rest.
    // Later spans get the hidden colour, or they would show through the transparent tail.
    if (currentSpan < colorSpans.size() && index > colorSpans[currentSpan].beginIndex) {
        shown += closingTag;
        rest.erase(colorSpans[currentSpan].endIndex - index, closingTag.size());
    }
    for (auto& span : colorSpans) rest = ReplaceAll(std::move(rest), TagOf(span.color), TagOf(std::u16string(hidden)));
    return shown + TagOf(std::u16string(hidden)) + rest + std::u16string(closingTag);
}

} // namespace NerioGame
