#pragma once

#include <string>
#include <vector>

#include "../source.h"

namespace content {

struct TableColumn
{
    std::string name, type, usual; // as the game's row classes have them
};

// The text of a table that the build writes itself.
class WrittenTable
{
public:
    WrittenTable(std::string name, const std::vector<TableColumn>& columns);

    // What a row leaves out is as usual. Raises for a column that the table doesn't have.
    void AddRow(const Json& row, const Source& blamed);
    Source Finish(const std::string& file) const; // as messages name it

private:
    std::string m_name, m_text;
    const std::vector<TableColumn>& m_columns;
};

} // namespace content
