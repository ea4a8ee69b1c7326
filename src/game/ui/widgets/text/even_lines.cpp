/*
 * Lays the words out centred as a trial, then writes the line breaks found there into the text as
 * newlines, which the box shows in its own alignment.
 */
#include "game/ui/widgets/text/even_lines.h"

#include "engine/assets/assets.h"
#include "engine/core/text.h"
#include "engine/ui/type/text_layout.h"

namespace NerioGame {

using namespace engine;

void ShowInEvenLines(Text& box, std::string_view words)
{
    std::u16string units = ToUnits(words);
    TextStyle style = box.Style();
    style.align = TextAlign::MiddleCenter;
    TextLayout layout;
    layout.Read(units, style, *Assets::Load<Font>(style.font));
    layout.Arrange(box.Rect()->Local());
    // Goes from the last line to the second, as an inserted newline shifts the units behind it.
    for (size_t line = layout.Lines().size(); line-- > 1;) {
        auto first = static_cast<size_t>(layout.Lines()[line].firstUnit);
        if (units[first - 1] == u' ')
            units[first - 1] = u'\n';
        else if (units[first - 1] != u'\n')
            units.insert(first, 1, u'\n');
    }
    box.SetText(ToUtf8(units));
}

} // namespace NerioGame
