#pragma once

#include <cstdint>
#include <string>

namespace NerioGame {

std::string AmountText(int32_t amount); // "12,200", as the player's language writes it

} // namespace NerioGame
