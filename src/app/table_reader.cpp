/*
 * Fills rows from a table in text or binary form, guided by the fields of the row's class. Both
 * readers first find out how many rows there are, have makeRows create them, and then let ReadRow
 * go through the columns, with a lambda that fetches the next value. Columns aren't matched by
 * name, so their order in the file must be that of the fields. A registered ColumnType goes before
 * the built-in handling of a type and has to be there before the table is read.
 */
#include "app/table_reader.h"

#include <algorithm>
#include <deque>

#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/text.h"

namespace app {

using namespace engine;

namespace {

// A deque, because Find hands out pointers to its elements and push_back leaves those valid. The
// list is made on first use, so types can be registered before main begins.
std::deque<ColumnType>& ColumnTypes()
{
    static std::deque<ColumnType> types;
    return types;
}

struct Column
{
    const Field& field;
    const ColumnType* type; // null for plain numbers and texts
};

std::vector<Column> ColumnsOf(const RowClass& rowClass)
{
    std::vector<Column> columns;
    for (const Field& field : rowClass.type.fields) columns.push_back({field, ColumnType::Find(field.type)});
    return columns;
}

// The id comes first, like a column.
template<class ReadColumn>
void ReadRow(const RowClass& rowClass, const std::vector<Column>& columns, DataRow& row, size_t number,
             ReadColumn readColumn)
{
    void* object = rowClass.address(row);
    for (const Column& column : columns) {
        try {
            readColumn(column, column.field.address(object));
        } catch (const std::exception& reason) {
            throw Error(Format("row {0}, column {1}: {2}", number, column.field.name, reason.what()));
        }
    }
    row.GeneratePropertyArray();
}

// The result tells whether the word was understood, not what it says: "False" returns true and
// sets value to false, while "1" returns false.
bool ReadBool(std::string_view text, bool& value)
{
    std::string word = ToLower(text);
    value = word == "true";
    return value || word == "false";
}

void ReadTextColumn(const Column& column, void* value, std::string_view text)
{
    if (column.type) return column.type->parse(text, value);
    const ValueType& type = column.field.type;
    bool isRead =
        type.kind == ValueType::Kind::Bool ? ReadBool(text, *static_cast<bool*>(value)) : type.FromText(value, text);
    if (!isRead) throw Error(Format("\"{0}\" is no {1}", text, type.name));
}

// The bytes carry no types, so each case must take exactly what was written for the column, or the
// next ones in the row are read from the wrong place.
void ReadBinaryColumn(const Column& column, void* value, ByteReader& reader, const std::vector<std::string_view>& texts)
{
    if (column.type) return column.type->read(reader, value);
    const ValueType& type = column.field.type;
    switch (type.kind) {
    case ValueType::Kind::Bool: *static_cast<bool*>(value) = reader.Fixed<uint8_t>() != 0; return;
    case ValueType::Kind::Whole:
    case ValueType::Kind::Enum: {
        int32_t number = reader.Whole();
        if (!static_cast<const WholeType&>(type).Set(value, number)) throw Error(Format("{0} doesn't fit", number));
        return;
    }
    case ValueType::Kind::Real: {
        auto& real = static_cast<const RealType&>(type);
        real.Set(value, real.IsFloat() ? reader.Fixed<float>() : reader.Fixed<double>());
        return;
    }
    case ValueType::Kind::Text: {
        // As unsigned, a negative index becomes huge, -1 for instance 4294967295, so the one
        // comparison below refuses it too.
        auto index = static_cast<uint32_t>(reader.Whole());
        if (index >= texts.size()) throw Error(Format("there is no text {0}", index));
        *static_cast<std::string*>(value) = texts[index];
        return;
    }
    default: throw Error(Format("{0} can't stand in a table", type.name));
    }
}

// Empty lines and those that begin with # are left out, so row numbers in errors count only the
// lines kept. Between the two characters of a Windows line end lies an empty line, which is
// dropped as well.
std::vector<std::string_view> Lines(std::string_view text)
{
    std::vector<std::string_view> lines;
    while (!text.empty()) {
        size_t end = std::min(text.find_first_of("\r\n"), text.size());
        if (end > 0 && text[0] != '#') lines.push_back(text.substr(0, end));
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return lines;
}

std::string_view WithoutQuotes(std::string_view text)
{
    while (text.starts_with('"')) text.remove_prefix(1);
    while (text.ends_with('"')) text.remove_suffix(1);
    return text;
}

} // namespace

const ColumnType* ColumnType::Find(const ValueType& type)
{
    // Types are compared by address, so ValueTypeOf must give the same object each time. If a type
    // was registered twice, the first entry counts.
    auto found = std::ranges::find(ColumnTypes(), &type, [](const ColumnType& each) { return &each.type; });
    return found == ColumnTypes().end() ? nullptr : &*found;
}

void ColumnType::Register(const ColumnType& columnType)
{
    ColumnTypes().push_back(columnType);
}

std::shared_ptr<void> TableReader::ReadText(const RowClass& rowClass, std::string_view text,
                                            std::vector<DataRow*>& rows)
{
    auto lines = Lines(text);
    auto columns = ColumnsOf(rowClass);
    auto storage = rowClass.makeRows(lines.size(), rows);
    for (size_t i = 0; i < lines.size(); ++i) {
        auto pieces = Split(lines[i], '|');
        // Of "note|7|Sword" the first field gets 7 and the second Sword; a third would raise.
        size_t next = 1; // the first one is for comments
        ReadRow(rowClass, columns, *rows[i], i + 1, [&](const Column& column, void* value) {
            if (next == pieces.size()) throw Error("the column is missing");
            ReadTextColumn(column, value, WithoutQuotes(pieces[next++]));
        });
    }
    return storage;
}

std::shared_ptr<void> TableReader::ReadBinary(const RowClass& rowClass, std::span<const uint8_t> data,
                                              std::vector<DataRow*>& rows)
{
    ByteReader reader(data);
    size_t poolPosition = reader.Fixed<uint32_t>();
    // The rows refer to texts that stand behind them in the file. So they are only cut out here,
    // and decoded once the texts are known.
    std::vector<ByteReader> rowBytes;
    for (auto left = static_cast<uint32_t>(reader.Whole()); left > 0; --left) {
        rowBytes.emplace_back(reader.Take(static_cast<uint32_t>(reader.Whole())));
    }
    // In an empty table the count 0 takes one byte after the four of the position, so the texts
    // must start at 5.
    if (reader.Position() != poolPosition) throw Error("Verification failure.");
    std::vector<std::string_view> texts;
    for (int32_t left = reader.Whole(); left > 0; --left) texts.push_back(reader.Text());

    auto columns = ColumnsOf(rowClass);
    auto storage = rowClass.makeRows(rowBytes.size(), rows);
    for (size_t i = 0; i < rows.size(); ++i) {
        // Each row has a reader of its own, so what one row leaves unread doesn't shift the next.
        ReadRow(rowClass, columns, *rows[i], i + 1,
                [&](const Column& column, void* value) { ReadBinaryColumn(column, value, rowBytes[i], texts); });
    }
    return storage;
}

} // namespace app
