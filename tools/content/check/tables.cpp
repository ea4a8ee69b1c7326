/*
 * Turns the text of tables into rows that are found by id and read by the names of their columns.
 * Tables that the build writes are read first, then the game's, then for tests theirs, and a later
 * one replaces an earlier one of the same stem as a whole. Rows hold views into the text of their
 * source and a reference to the columns of their table, which is why m_written is kept and Tables
 * can't be copied.
 */
#include "tables.h"

#include <algorithm>

#include "../figures/wardrobe_tables.h"
#include "engine/core/text.h"

namespace content {

Row::Row(const Source& source, const std::vector<std::string_view>& columns, const Line& line)
    : m_source(source), m_columns(columns), m_offset(line.offset), m_texts(line.Columns())
{
    m_texts.erase(m_texts.begin()); // a note
}

std::string_view Row::Text(std::string_view column) const
{
    auto found = std::ranges::find(m_columns, column);
    if (found == m_columns.end()) m_source.Fail(0, "there is no column \"" + std::string(column) + "\"");
    return m_texts.at(static_cast<size_t>(found - m_columns.begin()));
}

int Row::Number(std::string_view column) const
{
    int number = 0;
    engine::ReadNumber(Text(column), number);
    return number;
}

std::vector<int> Row::Numbers(std::string_view column) const
{
    std::vector<int> numbers;
    // The cell is split as if it were a line of its own: "4,-1,7" gives 4 and 7.
    for (std::string_view text : Line{0, Text(column)}.Columns(',')) {
        int number = 0;
        engine::ReadNumber(text, number);
        if (number > 0) numbers.push_back(number);
    }
    return numbers;
}

std::string Row::Blame(const std::string& reason) const
{
    return m_source.Blame(m_offset, reason);
}

Tables::Tables(const SourceTree& sources, bool forTests) : m_written(WardrobeTables(sources))
{
    for (const Source& source : m_written) Read(source);
    for (const Source* source : sources.In("Tables", ".txt")) Read(*source);
    if (!forTests) return;
    for (const Source* source : sources.In("Tests/Tables", ".txt")) Read(*source);
}

void Tables::Read(const Source& source)
{
    Table& table = m_tables[source.Stem()];
    table.columns.clear();
    table.rows.clear();
    table.byId.clear();
    auto lines = ReadLines(source);
    // Only what stands before the first space is the name: "Id int" is found as "Id".
    for (std::string_view column : lines.at(0).Columns()) table.columns.push_back(column.substr(0, column.find(' ')));
    // Rows drop their first text as well, so a column and its value have the same place in both
    // lists.
    table.columns.erase(table.columns.begin());
    table.rows.reserve(lines.size()); // they are found by their places
    for (const Line& line : lines) {
        if (line.text.starts_with('#')) continue;
        // There are never more rows than lines, so the reserved room is enough and no row moves
        // away from the pointers in byId.
        const Row& row = table.rows.emplace_back(source, table.columns, line);
        // When an id comes twice, emplace keeps the first: Find gives that one, while Rows has
        // both.
        table.byId.emplace(row.Id(), &row);
    }
}

const std::vector<Row>& Tables::Rows(std::string_view table) const
{
    static const std::vector<Row> none;
    auto found = m_tables.find(table);
    return found == m_tables.end() ? none : found->second.rows;
}

const Row* Tables::Find(std::string_view table, int id) const
{
    auto found = m_tables.find(table);
    if (found == m_tables.end()) return nullptr;
    auto row = found->second.byId.find(id);
    return row == found->second.byId.end() ? nullptr : row->second;
}

} // namespace content
