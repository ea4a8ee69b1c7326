/*
 * Builds a tween over whole numbers that writes each one into the text.
 */
#include "game/ui/effects/count_to.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"

namespace NerioGame {

Tween CountTo(Text& text, std::string_view words, int from, int to, float seconds)
{
    // Keeps its own copy of `words`, as the view may point to a string that is gone while the
    // tween still runs.
    auto show = [&text, words = std::string(words)](int number) { text.SetText(Format(words, number)); };
    return TweenInt(&text, Bind(&text, [from] { return from; }), Bind(&text, show), to, seconds);
}

} // namespace NerioGame
