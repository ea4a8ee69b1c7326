/*
 * Reads files of translated texts and refuses rows that would go wrong in the game: bad keys,
 * missing English, placeholders that differ between languages, texts that are too long. ReadTexts
 * goes down the lines in order, since a note sets the limits for the rows below it. The texts in
 * the rows are views into the source, which therefore has to outlive them.
 */
#include "texts.h"

#include <algorithm>
#include <initializer_list>
#include <set>
#include <utility>

#include "engine/core/text.h"
#include "lines.h"

namespace content {

namespace {

// "{0}" and its like, sorted
std::multiset<std::string_view> Placeholders(std::string_view text)
{
    // A multiset, so that the order may differ between languages but the number may not: "{1} of
    // {0}" matches "{0}: {1}", and "{0} {0}" doesn't match "{0}".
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
    // Turning the number back into text refuses other spellings of it, such as "007" for 7.
    if (!engine::ReadNumber(columns[0], row.key) || row.key <= 0 || std::to_string(row.key) != columns[0])
        source.Fail(line.offset, "a key is a number above 0");
    for (size_t i = 1; i < count; ++i) row.texts.push_back(Trimmed(columns[i]));
    if (row.texts[0].empty()) source.Fail(line.offset, "the English text is missing");
    for (std::string_view text : row.texts) {
        // A missing translation passes; one marked as old is still compared.
        if (!text.empty() && Placeholders(text) != Placeholders(row.texts[0]))
            source.Fail(line.offset, "\"" + std::string(text) + "\" has other placeholders than the English text");
    }
    return row;
}

// Of the texts below a note
class Limits
{
public:
    void ReadNote(std::string_view note)
    {
        // Any note starts the count anew, even one that names no limits and so leaves the former
        // ones in force.
        m_next = 0;
        size_t mark = note.rfind("Max ");
        std::vector<size_t> limits;
        for (std::string_view text : Line{0, note.substr(std::min(mark, note.size()))}.Columns(',')) {
            int limit = 0;
            if (text.starts_with("Max ")) text.remove_prefix(4);
            // Nothing is stored until each part was read: "Max 22, 100" gives 22 and 100, while a
            // part that is no number leaves m_limits as they were.
            if (!engine::ReadNumber(Trimmed(text), limit)) return;
            limits.push_back(static_cast<size_t>(limit));
        }
        m_limits = limits;
    }

    void Check(const Source& source, const TextRow& row)
    {
        if (m_limits.empty()) return;
        // The last limit holds for all further rows: with "Max 22, 100" the first row may have 22
        // letters, the second and those after it 100.
        size_t limit = m_limits[std::min(m_next++, m_limits.size() - 1)];
        for (std::string_view text : row.texts) {
            if (Letters(text) > limit)
                source.Fail(row.offset, "\"" + std::string(text) + "\" has " + std::to_string(Letters(text)) +
                                            " letters, but " + std::to_string(limit) + " fit");
        }
    }

private:
    std::vector<size_t> m_limits;
    size_t m_next = 0;
};

bool IsIn(std::initializer_list<std::pair<char16_t, char16_t>> ranges, char16_t letter)
{
    return std::ranges::any_of(ranges, [=](auto range) { return letter >= range.first && letter <= range.second; });
}

} // namespace

size_t Letters(std::string_view text)
{
    size_t letters = 0;
    bool isNumber = false; // "{0}"
    for (char16_t letter : engine::ToUnits(engine::Replace(text, "\\n", ""))) {
        // The last range is the second half of a surrogate pair, so that a letter made of two
        // units counts once.
        bool isMark = IsIn({{0x300, 0x36F}, {0xE31, 0xE31}, {0xE34, 0xE3A}, {0xE47, 0xE4E}, {0xDC00, 0xDFFF}}, letter);
        bool isWide =
            IsIn({{0x1100, 0x115F}, {0x2E80, 0xA4CF}, {0xAC00, 0xD7A3}, {0xF900, 0xFAFF}, {0xFF01, 0xFF60}}, letter);
        if (letter == '{') isNumber = true;
        if (!isNumber && !isMark) letters += isWide ? 2 : 1;
        if (letter == '}') {
            // A placeholder counts as two letters whatever stands in it: "Hi {0}" has 3 + 2 = 5.
            letters += 2;
            isNumber = false;
        }
    }
    return letters;
}

std::vector<TextRow> ReadTexts(const Source& source)
{
    auto lines = ReadLines(source);
    if (lines.empty() || lines[0].text != textHeader)
        source.Fail(0, "the first line doesn't name the languages: " + std::string(textHeader));
    std::vector<TextRow> rows;
    Limits limits;
    for (const Line& line : lines) {
        // The header is told by its address, not by its text.
        if (&line == &lines[0]) continue;
        if (line.text.starts_with('#')) {
            limits.ReadNote(line.text);
            continue;
        }
        rows.push_back(ReadRow(source, line));
        limits.Check(source, rows.back());
    }
    return rows;
}

std::vector<const Source*> TextFiles(const SourceTree& sources)
{
    std::vector<const Source*> files;
    for (const char* folder : {"Texts", "Story", "Tasks"}) {
        for (const Source* file : sources.In(folder, ".csv")) files.push_back(file);
    }
    return files;
}

} // namespace content
