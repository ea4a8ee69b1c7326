#pragma once

#include <cstdint>
#include <map>

namespace NerioGame {

// All that the player can count, by item: what she has, what she is owed, and what waits for her in the boxes of her
// streak and at the end of a race. Whatever is shown, closed or killed, it changes only for a reason.
std::map<int32_t, int32_t> Belongings();

} // namespace NerioGame
