#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "game/framework/prelude.h"

namespace NerioGame {

// What a row says: its text, or in the player's language when it has a key; -1 is none.
std::string RowText(const std::string& text, int32_t key);

// Tables write "-1.0" where there is no text, picture, skin or animation.
inline bool IsNone(std::string_view text)
{
    return text.empty() || text == "-1.0";
}

} // namespace NerioGame
