#pragma once

#include <string_view>

namespace NerioGame {

// How many seconds a text that goes by itself must be seen, so that people notice it and read it calmly.
float ReadingTime(std::string_view text);

} // namespace NerioGame
