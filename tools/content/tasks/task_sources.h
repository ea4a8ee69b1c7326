#pragma once

#include <vector>

#include "../source.h"

namespace content {

// What the lists in Tasks/ stand for: the table Tasks, and for each part of the story the file of its chapter. Other
// steps read them as if somebody had written them.
std::vector<Source> WriteTasks(const SourceTree& sources);

} // namespace content
