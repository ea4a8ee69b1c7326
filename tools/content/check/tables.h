#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "../source.h"
#include "../tables/lines.h"

namespace content {

// A row by the names of its columns. Its values are sound: tables are made before they are compared.
class Row
{
public:
    Row(const Source& source, const std::vector<std::string_view>& columns, const Line& line);

    std::string_view Text(std::string_view column) const;
    int Number(std::string_view column) const;
    std::vector<int> Numbers(std::string_view column) const; // without 0 and -1: they mean none
    int Id() const { return Number("Id"); }

    std::string Blame(const std::string& reason) const;

private:
    const Source& m_source;
    const std::vector<std::string_view>& m_columns;
    size_t m_offset;
    std::vector<std::string_view> m_texts;
};

// All tables, also those that the build writes. For tests, theirs stand in the place of the game's.
class Tables
{
public:
    Tables(const SourceTree& sources, bool forTests);
    Tables(const Tables&) = delete;

    const std::vector<Row>& Rows(std::string_view table) const; // none of a table that isn't there
    const Row* Find(std::string_view table, int id) const;

private:
    struct Table
    {
        std::vector<std::string_view> columns;
        std::vector<Row> rows;
        std::map<int, const Row*> byId;
    };
    void Read(const Source& source);

    std::vector<Source> m_written;
    std::map<std::string, Table, std::less<>> m_tables;
};

} // namespace content
