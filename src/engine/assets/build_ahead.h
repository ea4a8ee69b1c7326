#pragma once

#include <string_view>

namespace engine {

// Builds a template ahead, in the background. Its pictures are only read when it is needed.
void BuildAhead(std::string_view path);

} // namespace engine
