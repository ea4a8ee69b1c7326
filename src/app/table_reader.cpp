#include <algorithm>
#include <cstring>

#include "app/data_table.h"
#include "engine/core/error.h"
#include "engine/core/format.h"
#include "engine/core/ordered_map.h"
#include "engine/core/text.h"

namespace app {

using namespace engine;

namespace {

bool ReadBool(std::string_view text, bool& value)
{
    std::string word = ToLower(Trim(text));
    value = word == "true";
    return value || word == "false";
}

// Bytes from front to back; reading beyond the end raises.
class ByteReader
{
public:
    explicit ByteReader(std::span<const uint8_t> data, size_t at = 0) : m_data(data), m_at(at) {}

    size_t Position() const { return m_at; }
    std::span<const uint8_t> Take(size_t count)
    {
        if (count > m_data.size() - m_at) throw Error("the data ends too early");
        auto taken = m_data.subspan(m_at, count);
        m_at += count;
        return taken;
    }
    template<class T> T Fixed()
    {
        T value;
        std::memcpy(&value, Take(sizeof value).data(), sizeof value);
        return value;
    }
    // Seven bits a byte, the lowest first; 0x80 says that another byte follows.
    int32_t Whole()
    {
        uint32_t value = 0;
        for (int shift = 0; shift < 35; shift += 7) {
            uint8_t byte = Take(1)[0];
            value |= static_cast<uint32_t>(byte & 0x7f) << shift;
            if (!(byte & 0x80)) return static_cast<int32_t>(value);
        }
        throw Error("7 bit encoded int is invalid.");
    }
    std::string_view Text()
    {
        auto bytes = Take(static_cast<size_t>(static_cast<uint32_t>(Whole())));
        return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
    }

private:
    std::span<const uint8_t> m_data;
    size_t m_at;
};

class ByteWriter
{
public:
    template<class T> void Fixed(T value)
    {
        auto* bytes = reinterpret_cast<const uint8_t*>(&value);
        m_data.insert(m_data.end(), bytes, bytes + sizeof value);
    }
    void Whole(int32_t number)
    {
        auto value = static_cast<uint32_t>(number);
        for (; value > 0x7f; value >>= 7) m_data.push_back(static_cast<uint8_t>(value | 0x80));
        m_data.push_back(static_cast<uint8_t>(value));
    }
    void Text(std::string_view text)
    {
        Whole(static_cast<int32_t>(text.size()));
        m_data.insert(m_data.end(), text.begin(), text.end());
    }
    void Append(const std::vector<uint8_t>& data) { m_data.insert(m_data.end(), data.begin(), data.end()); }
    std::vector<uint8_t>& Data() { return m_data; }

private:
    std::vector<uint8_t> m_data;
};

// The columns of one row, read from wherever the row stands. Column 0 is the id.
template<class ReadColumn>
void ReadRow(const RowClass& rowClass, DataRow& row, void* object, size_t number, ReadColumn readColumn)
{
    for (const Field& field : rowClass.type.fields) {
        try {
            readColumn(field, field.address(object));
        } catch (const std::exception& reason) {
            throw Error(Format("row {0}, column {1}: {2}", number, field.name, reason.what()));
        }
    }
    row.GeneratePropertyArray();
}

void ReadTextColumn(const Field& field, void* value, std::string_view text)
{
    if (field.type.kind == ValueType::Kind::List) {
        auto& list = static_cast<const ListType&>(field.type);
        for (std::string_view part : Split(text, ','))
            ReadTextColumn({field.name, list.Inner(), nullptr}, list.Add(value), part);
        return;
    }
    bool isRead = field.type.kind == ValueType::Kind::Bool ? ReadBool(text, *static_cast<bool*>(value))
                                                           : field.type.FromText(value, text);
    if (!isRead) throw Error(Format("\"{0}\" is no {1}", text, field.type.name));
}

void ReadBinaryColumn(const Field& field, void* value, ByteReader& reader, const std::vector<std::string_view>& texts)
{
    switch (field.type.kind) {
    case ValueType::Kind::Bool: *static_cast<bool*>(value) = reader.Fixed<uint8_t>() != 0; return;
    case ValueType::Kind::Whole:
    case ValueType::Kind::Enum: {
        int32_t number = reader.Whole();
        if (!static_cast<const WholeType&>(field.type).Set(value, number))
            throw Error(Format("{0} doesn't fit", number));
        return;
    }
    case ValueType::Kind::Real: {
        auto& type = static_cast<const RealType&>(field.type);
        type.Set(value, type.IsFloat() ? reader.Fixed<float>() : reader.Fixed<double>());
        return;
    }
    case ValueType::Kind::Text: {
        int32_t index = reader.Whole();
        if (index < 0 || static_cast<size_t>(index) >= texts.size()) throw Error(Format("there is no text {0}", index));
        *static_cast<std::string*>(value) = texts[static_cast<size_t>(index)];
        return;
    }
    case ValueType::Kind::List: {
        auto& list = static_cast<const ListType&>(field.type);
        for (int32_t left = reader.Fixed<int32_t>(); left > 0; --left) {
            static_cast<const WholeType&>(list.Inner()).Set(list.Add(value), reader.Fixed<int32_t>());
        }
        return;
    }
    default: throw Error(Format("{0} can't stand in a table", field.type.name));
    }
}

void WriteBinaryColumn(const Field& field, void* value, ByteWriter& writer, OrderedMap<std::string, int32_t>& texts)
{
    switch (field.type.kind) {
    case ValueType::Kind::Bool: writer.Fixed<uint8_t>(*static_cast<bool*>(value)); return;
    case ValueType::Kind::Whole:
    case ValueType::Kind::Enum:
        writer.Whole(static_cast<int32_t>(static_cast<const WholeType&>(field.type).Get(value)));
        return;
    case ValueType::Kind::Real: {
        auto& type = static_cast<const RealType&>(field.type);
        type.IsFloat() ? writer.Fixed(static_cast<float>(type.Get(value))) : writer.Fixed(type.Get(value));
        return;
    }
    case ValueType::Kind::Text: {
        auto& text = *static_cast<std::string*>(value);
        if (!texts.Contains(text)) texts[text] = static_cast<int32_t>(texts.Size());
        writer.Whole(texts.Get(text));
        return;
    }
    case ValueType::Kind::List: {
        auto& list = static_cast<const ListType&>(field.type);
        writer.Fixed(static_cast<int32_t>(list.Size(value)));
        for (size_t i = 0; i < list.Size(value); ++i) {
            writer.Fixed(static_cast<int32_t>(static_cast<const WholeType&>(list.Inner()).Get(list.At(value, i))));
        }
        return;
    }
    default: throw Error(Format("{0} can't stand in a table", field.type.name));
    }
}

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

std::shared_ptr<void> TableReader::ReadText(const RowClass& rowClass, std::string_view text,
                                            std::vector<DataRow*>& rows)
{
    auto lines = Lines(text);
    auto storage = rowClass.makeRows(lines.size(), rows);
    for (size_t i = 0; i < lines.size(); ++i) {
        auto columns = Split(lines[i], '|');
        size_t next = 1; // the first one is for comments
        ReadRow(rowClass, *rows[i], rowClass.address(*rows[i]), i + 1, [&](const Field& field, void* value) {
            if (next == columns.size()) throw Error("the column is missing");
            ReadTextColumn(field, value, WithoutQuotes(columns[next++]));
        });
    }
    return storage;
}

std::shared_ptr<void> TableReader::ReadBinary(const RowClass& rowClass, std::span<const uint8_t> data,
                                              std::vector<DataRow*>& rows)
{
    ByteReader reader(data);
    auto poolPosition = static_cast<size_t>(reader.Fixed<uint32_t>());
    int32_t count = reader.Whole();
    if (poolPosition > data.size() || count < 0 || static_cast<size_t>(count) > data.size()) {
        throw Error("Verification failure.");
    }
    ByteReader pool(data, poolPosition);
    std::vector<std::string_view> texts;
    for (int32_t left = pool.Whole(); left > 0; --left) texts.push_back(pool.Text());

    auto storage = rowClass.makeRows(static_cast<size_t>(count), rows);
    for (size_t i = 0; i < rows.size(); ++i) {
        ByteReader columns(reader.Take(static_cast<uint32_t>(reader.Whole())));
        ReadRow(rowClass, *rows[i], rowClass.address(*rows[i]), i + 1,
                [&](const Field& field, void* value) { ReadBinaryColumn(field, value, columns, texts); });
    }
    if (reader.Position() != poolPosition) throw Error("Verification failure.");
    return storage;
}

std::vector<uint8_t> TableReader::ToBinary(const RowClass& rowClass, const std::vector<DataRow*>& rows)
{
    ByteWriter body;
    OrderedMap<std::string, int32_t> texts;
    body.Whole(static_cast<int32_t>(rows.size()));
    for (DataRow* row : rows) {
        ByteWriter columns;
        for (const Field& field : rowClass.type.fields) {
            WriteBinaryColumn(field, field.address(rowClass.address(*row)), columns, texts);
        }
        body.Whole(static_cast<int32_t>(columns.Data().size()));
        body.Append(columns.Data());
    }
    ByteWriter file;
    file.Fixed(static_cast<uint32_t>(sizeof(uint32_t) + body.Data().size()));
    file.Append(body.Data());
    file.Whole(static_cast<int32_t>(texts.Size()));
    for (auto& [text, index] : texts) file.Text(text);
    return std::move(file.Data());
}

} // namespace app
