#pragma once

#include <cstdint>
#include <map>

namespace NerioGame {

// How many of each item the player has or will get: what she owns, what she is owed, and what waits for her in the
// streak's boxes and at the end of a race. These sums must not change when dialogs open or close, or when the game is
// killed.
std::map<int32_t, int32_t> Belongings();

} // namespace NerioGame
