#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "../source.h"

namespace content {

inline constexpr std::string_view tableFolder = "GameMain/ArtResources/DataTables/"; // in the output's folders

// One line of a file whose columns stand between "|".
struct Line
{
    size_t offset; // in its file
    std::string_view text;

    std::vector<std::string_view> Columns(char separator = '|') const;
};

std::vector<Line> ReadLines(const Source& source); // without empty ones
std::string_view Trimmed(std::string_view text);

} // namespace content
