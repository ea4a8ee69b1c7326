#pragma once

#include <string_view>

#include "engine/ui/text.h"

namespace NerioGame {

// Shows words whose lines begin at the left, but share the room as evenly as centred ones do: for what is said in a
// bubble or a few words on a card.
void ShowInEvenLines(engine::Text& box, std::string_view words);

} // namespace NerioGame
