#include "texts.h"

#include <set>

#include "engine/core/text.h"
#include "lines.h"

namespace content {

namespace {

// "{0}" and its like, sorted
std::multiset<std::string_view> Placeholders(std::string_view text)
{
    std::multiset<std::string_view> found;
    for (size_t at = text.find('{'); at != text.npos; at = text.find('{', at + 1)) {
        found.insert(text.substr(at, text.find('}', at) + 1 - at));
    }
    return found;
}

TextRow ReadRow(const Source& source, const Line& line)
{
    auto columns = line.Columns();
    size_t count = Line{0, textHeader}.Columns().size();
    if (columns.size() != count)
        source.Fail(line.offset, "the row has " + std::to_string(columns.size()) + " columns, but there are " +
                                     std::to_string(count));
    TextRow row{.offset = line.offset};
    if (!engine::ReadNumber(columns[0], row.key) || row.key <= 0 || std::to_string(row.key) != columns[0])
        source.Fail(line.offset, "a key is a number above 0");
    for (size_t i = 1; i < count; ++i) row.texts.push_back(Trimmed(columns[i]));
    if (row.texts[0].empty()) source.Fail(line.offset, "the English text is missing");
    for (std::string_view text : row.texts) {
        if (!text.empty() && Placeholders(text) != Placeholders(row.texts[0]))
            source.Fail(line.offset, "\"" + std::string(text) + "\" has other placeholders than the English text");
    }
    return row;
}

} // namespace

std::vector<TextRow> ReadTexts(const Source& source)
{
    auto lines = ReadLines(source);
    if (lines.empty() || lines[0].text != textHeader)
        source.Fail(0, "the first line doesn't name the languages: " + std::string(textHeader));
    std::vector<TextRow> rows;
    for (const Line& line : lines) {
        if (!line.text.starts_with('#') && &line != &lines[0]) rows.push_back(ReadRow(source, line));
    }
    return rows;
}

} // namespace content
