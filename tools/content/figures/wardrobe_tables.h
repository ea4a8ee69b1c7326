#pragma once

#include <vector>

#include "../source.h"

namespace content {

// The rows of Skins and Wardrobe, from the list of all things. A row's id is that of the figure and that of the thing
// together, the same in both tables.
std::vector<Source> WardrobeTables(const SourceTree& sources);

} // namespace content
