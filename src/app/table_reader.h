#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <type_traits>
#include <vector>

#include "app/byte_reader.h"
#include "app/data_table.h"

namespace app {

// Turns a file into rows. A bad row raises, naming row and column.
struct TableReader
{
    static std::shared_ptr<void> ReadText(const RowClass& rowClass, std::string_view text, std::vector<DataRow*>& rows);
    static std::shared_ptr<void> ReadBinary(const RowClass& rowClass, std::span<const uint8_t> data,
                                            std::vector<DataRow*>& rows);
};

// How to read a column whose type isn't a plain number or text. The game adds these types:
// ColumnType::Add<&ParseVector3, &ReadVector3>(). Both functions return the value or raise an error.
struct ColumnType
{
    const engine::ValueType& type;
    void (*parse)(std::string_view text, void* value);
    void (*read)(ByteReader& reader, void* value);

    template<auto parse, auto read> static bool Add()
    {
        using T = std::invoke_result_t<decltype(read), ByteReader&>;
        Register({engine::ValueTypeOf<T>(),
                  [](std::string_view text, void* value) { *static_cast<T*>(value) = parse(text); },
                  [](ByteReader& reader, void* value) { *static_cast<T*>(value) = read(reader); }});
        return true;
    }
    static const ColumnType* Find(const engine::ValueType& type);

private:
    static void Register(const ColumnType& columnType);
};

} // namespace app
