#pragma once

#include <cstdint>
#include <string>

#include "game/framework/prelude.h"

namespace NerioGame {

// What a row says: its text, or in the player's language when it has a key; -1 is none.
std::string RowText(const std::string& text, int32_t key);

} // namespace NerioGame
