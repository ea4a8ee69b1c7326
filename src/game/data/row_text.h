#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "game/framework/prelude.h"

namespace NerioGame {

// The text of a row. If the row has a key, which -1 is not, it is the dictionary's text in the player's language.
std::string RowText(const std::string& text, int32_t key);

// Tables write "-1.0" where there is no text, picture, skin or animation.
inline bool IsNone(std::string_view text)
{
    return text.empty() || text == "-1.0";
}

} // namespace NerioGame
