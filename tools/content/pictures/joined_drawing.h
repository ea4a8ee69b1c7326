#pragma once

#include <string>
#include <vector>

namespace content {

// SVG drawings of one canvas in a single one, each where its viewBox says, the first at the back.
std::string JoinDrawings(const std::vector<std::string>& drawings);

} // namespace content
