#pragma once

#include <string>

#include "story.h"

namespace content {

// A part's translations stand in a table beside it, "part-01.csv", by keys that stay when lines come or go between
// them. Lines that aren't in there yet have no key: they are shown as they were written.
void TakeKeys(StoryPart& part, const Source* table);

// The table as it should be: new lines have got keys, and what was translated from words that changed is marked as old.
std::string UpdatedTable(const StoryPart& part, const Source* table);

} // namespace content
