#pragma once

#include <string_view>

namespace engine {

// Builds a template in the background that will be needed some time. Its pictures are read then.
void BuildAhead(std::string_view path);

} // namespace engine
