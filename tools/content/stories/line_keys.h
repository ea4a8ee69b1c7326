#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "story.h"

namespace content {

// A part's translations stand in a table beside it, "part-01.csv", by keys that stay when lines come or go between
// them. Lines that aren't in there yet have no key: they are shown as they were written.
void TakeKeys(std::deque<Wording>& words, const Source* table);

// Brings all tables up to date: new lines get keys, and what was translated from words that have changed since is
// marked as old. Gives the files that it wrote.
std::vector<std::string> UpdateLineTables(const std::filesystem::path& sources);

} // namespace content
