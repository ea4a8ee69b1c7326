#pragma once

#include "engine/tween/tween.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Lets a number run; `words` hold it as "{0}".
Tween CountTo(Text& text, std::string_view words, int from, int to, float seconds);

} // namespace NerioGame
