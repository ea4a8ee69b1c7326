#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "../source.h"

namespace content {

inline constexpr std::string_view textHeader =
    "key|English|German|French|Russian|Japanese|Korean|Spanish|PortuguesePortugal|Indonesian|Vietnamese|Turkish|"
    "Italian|Thai|ChineseTraditional|ChineseSimplified";

// A translation that begins so was made from words that have changed since.
inline constexpr char oldMark = '~';

// What players read, in all languages; empty where it isn't translated yet.
struct TextRow
{
    int key = 0;
    size_t offset = 0;
    std::vector<std::string_view> texts; // English first
};

// How long texts may be stands in the notes above them, "# A button. Max 22" or, one for each, "Max 22, 100"; it holds
// until the next such note.
std::vector<TextRow> ReadTexts(const Source& source);

// Those of screens, stories and tasks
std::vector<const Source*> TextFiles(const SourceTree& sources);

// As wide as they are: Chinese, Japanese and Korean ones count twice, marks above and below others not at all.
size_t Letters(std::string_view text);

} // namespace content
