#pragma once

#include <string>

#include "engine/ui/text.h"

namespace NerioGame {

// Ends lines where sentences end, wherever that takes no further line: a joke needs its pause.
std::string WithSentenceLines(const std::string& text, const engine::Text& box, float width);

// As narrow as the text can be without a further line, within reason: nobody likes a last line of one word.
float EvenWidth(const std::string& text, const engine::Text& box, float greatest);

} // namespace NerioGame
