#pragma once

#include <string>

#include "engine/ui/text.h"

namespace NerioGame {

// Ends lines where sentences end, wherever that takes no further line: a joke needs its pause.
std::string WithSentenceLines(const std::string& text, const engine::Text& box, float width);

} // namespace NerioGame
