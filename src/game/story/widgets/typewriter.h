#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A stretch of a text in a colour of its own, from its "<color=#" to its "</color>". Positions count UTF-16 units.
struct TypewriterRecord
{
    int beginIndex = 0, endIndex = 0; // where the two tags begin
    std::u16string color;             // "#FF0000"
};

// Shows the text on its object letter by letter, one a frame. The whole of it is laid out from the start, and what
// isn't typed yet is transparent: lines never jump, and the text has its height at once.
class Typewriter : public Component
{
    FIELDS(Typewriter, Component)
public:
    // `end` comes once, when everything can be read: without animation before this returns. A text that another one
    // interrupts has no end.
    void ShowText(std::string_view text, Action<> end, bool animation);
    void StopTextAnim(); // everything at once, with its end
    void ClearText();
    void StandStill(); // as far as it came, without its end
    Ref<Text> TextBox() const { return textComponent; }

protected:
    void Created() override;

private:
    void FindColorSpans();
    Routine TypeText();
    void RevealNext();
    std::u16string WithTransparentTail() const;

    Ref<Text> textComponent;
    std::u16string fullText;
    Action<> endAction;
    std::vector<TypewriterRecord> colorSpans;
    int index = 0;          // so much is typed, tags included
    size_t currentSpan = 0; // whose end isn't typed yet
};

} // namespace NerioGame
