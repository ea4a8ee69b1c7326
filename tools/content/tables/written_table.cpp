/*
 * Builds a table as text in the form that the table step reads, "#|Id int|Name text" and then one
 * "|7|Anna" a row. The columns are kept by reference, so their list has to outlive the table.
 */
#include "written_table.h"

#include <algorithm>

namespace content {

static std::string Written(const Json& value)
{
    // dump() would put quotation marks around a string.
    return value.is_string() ? value.get<std::string>() : value.dump();
}

WrittenTable::WrittenTable(std::string name, const std::vector<TableColumn>& columns)
    : m_name(std::move(name)), m_text("#"), m_columns(columns)
{
    for (const TableColumn& column : columns) m_text += "|" + column.name + " " + column.type;
    m_text += "\n";
}

void WrittenTable::AddRow(const Json& row, const Source& blamed)
{
    // Checked before anything is appended, so a refused row leaves the text as it was.
    for (const auto& [name, value] : row.items()) {
        if (!std::ranges::count(m_columns, name, &TableColumn::name))
            blamed.FailAt('"' + name + '"', m_name + " has no column \"" + name + "\"");
    }
    for (const TableColumn& column : m_columns) {
        auto own = row.find(column.name);
        m_text += "|" + (own == row.end() ? column.usual : Written(*own));
    }
    m_text += "\n";
}

Source WrittenTable::Finish(const std::string& file) const
{
    return {"Tables/" + m_name + ".txt", file, m_text};
}

} // namespace content
