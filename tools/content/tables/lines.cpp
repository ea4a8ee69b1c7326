/*
 * Cuts a source's text into lines and lines into columns without copying: what comes out are views
 * into that text, valid while it lives.
 */
#include "lines.h"

#include <algorithm>

namespace content {

std::vector<std::string_view> Line::Columns(char separator) const
{
    std::vector<std::string_view> columns;
    for (size_t begin = 0; begin <= text.size();) {
        size_t end = std::min(text.find(separator, begin), text.size());
        // Nothing is skipped: "a||b" gives "a", "" and "b", and an empty text gives one empty
        // column.
        columns.push_back(text.substr(begin, end - begin));
        begin = end + 1;
    }
    return columns;
}

std::vector<Line> ReadLines(const Source& source)
{
    std::vector<Line> lines;
    std::string_view text = source.text;
    for (size_t begin = 0; begin < text.size();) {
        size_t end = std::min(text.find_first_of("\r\n", begin), text.size());
        // "\r\n" leaves an empty piece between its two characters, which is dropped here.
        if (end > begin) lines.push_back({begin, text.substr(begin, end - begin)});
        begin = end + 1;
    }
    return lines;
}

std::string_view Trimmed(std::string_view text)
{
    constexpr std::string_view blanks = " \t\r";
    size_t begin = std::min(text.find_first_not_of(blanks), text.size());
    return text.substr(begin, text.find_last_not_of(blanks) + 1 - begin);
}

} // namespace content
