/*
 * Loads data tables by name and turns the text of their columns into compound values.
 * LoadDataTable finds the row class from the name and passes the load on. The parsers split a
 * value at its commas and read each part as a number. Each is registered together with the binary
 * reader for the same type, so a column type works in both forms of a table.
 */
#include "game/data/data_table_extension.h"

#include <array>

#include "app/table_reader.h"
#include "engine/core/format.h"
#include "engine/core/text.h"
#include "game/data/asset_utility.h"
#include "game/data/binary_reader_extension.h"
#include "game/framework/constant.h"

namespace NerioGame {

namespace {

// Raises with the offending part in the message, so a bad cell doesn't pass as 0.
template<class T> T ReadPart(std::string_view part)
{
    T number = 0;
    if (!ReadNumber(part, number)) throw Error(Format("\"{0}\" is no number", part));
    return number;
}

// Only the first Count parts are read: for 2 numbers, "1,0.5,x" gives 1 and 0.5, and the "x" is
// never looked at.
template<size_t Count> std::array<float, Count> ReadFloats(std::string_view value)
{
    auto parts = Split(value, ',');
    if (parts.size() < Count) throw Error(Format("\"{0}\" has fewer than {1} numbers", value, Count));
    std::array<float, Count> numbers;
    for (size_t i = 0; i < Count; ++i) numbers[i] = ReadPart<float>(parts[i]);
    return numbers;
}

using Text = DataTableExtension;
using Bytes = BinaryReaderExtension;
// The constant exists for its initializer, which registers the types as static data is set up. The
// chain runs in order and would end at the first Add that gives false. A new column type needs
// both a parser and a reader here.
const bool registered = app::ColumnType::Add<&Text::ParseColor32, &Bytes::ReadColor32>() &&
                        app::ColumnType::Add<&Text::ParseColor, &Bytes::ReadColor>() &&
                        app::ColumnType::Add<&Text::ParseQuaternion, &Bytes::ReadQuaternion>() &&
                        app::ColumnType::Add<&Text::ParseRect, &Bytes::ReadRect>() &&
                        app::ColumnType::Add<&Text::ParseVector2, &Bytes::ReadVector2>() &&
                        app::ColumnType::Add<&Text::ParseVector3, &Bytes::ReadVector3>() &&
                        app::ColumnType::Add<&Text::ParseVector4, &Bytes::ReadVector4>() &&
                        app::ColumnType::Add<&Text::ParseInt32Array, &Bytes::ReadInt32Array>();

} // namespace

void DataTableExtension::LoadDataTable(app::DataTables& dataTables, std::string_view dataTableName, bool fromBytes,
                                       Any userData)
{
    auto parts = Split(dataTableName, '_');
    // A name with two or more underscores, such as "A_B_C", is dropped as an empty one is.
    if (dataTableName.empty() || parts.size() > 2) return;
    const app::RowClass* rowClass = app::RowClass::Find(std::string(DataRowClassPrefixName).append(parts[0]));
    if (!rowClass) return;
    // The class comes from the first part and the table's name from the second, but the path is
    // built from the whole name.
    dataTables.Load(*rowClass, parts.size() == 2 ? parts[1] : "",
                    AssetUtility::GetDataTableAsset(dataTableName, fromBytes), Constant::AssetPriority::DataTableAsset,
                    std::move(userData));
}

Color32 DataTableExtension::ParseColor32(std::string_view value)
{
    std::array<uint8_t, 4> bytes;
    auto parts = Split(value, ',');
    if (parts.size() < bytes.size()) throw Error(Format("\"{0}\" has fewer than 4 numbers", value));
    for (size_t i = 0; i < bytes.size(); ++i) {
        // Read as a wider number so that the range can be checked before narrowing; 256 would
        // otherwise turn into 0.
        auto number = ReadPart<int32_t>(parts[i]);
        if (number < 0 || number > 255) throw Error(Format("{0} is no byte", number));
        bytes[i] = static_cast<uint8_t>(number);
    }
    return {bytes[0], bytes[1], bytes[2], bytes[3]};
}

Color DataTableExtension::ParseColor(std::string_view value)
{
    auto n = ReadFloats<4>(value);
    return {n[0], n[1], n[2], n[3]};
}

Quat DataTableExtension::ParseQuaternion(std::string_view value)
{
    auto n = ReadFloats<4>(value);
    // Text holds x, y, z, w as the binary form does, while the constructor takes w first:
    // "0,0,0,1" becomes Quat(1, 0, 0, 0).
    return Quat(n[3], n[0], n[1], n[2]);
}

Box DataTableExtension::ParseRect(std::string_view value)
{
    auto n = ReadFloats<4>(value);
    return {n[0], n[1], n[2], n[3]};
}

Vec2 DataTableExtension::ParseVector2(std::string_view value)
{
    auto n = ReadFloats<2>(value);
    return {n[0], n[1]};
}

Vec3 DataTableExtension::ParseVector3(std::string_view value)
{
    auto n = ReadFloats<3>(value);
    return {n[0], n[1], n[2]};
}

Vec4 DataTableExtension::ParseVector4(std::string_view value)
{
    auto n = ReadFloats<4>(value);
    return {n[0], n[1], n[2], n[3]};
}

// Has no fixed length, so every part counts and a single bad one raises.
std::vector<int32_t> DataTableExtension::ParseInt32Array(std::string_view value)
{
    std::vector<int32_t> numbers;
    for (auto part : Split(value, ',')) numbers.push_back(ReadPart<int32_t>(part));
    return numbers;
}

} // namespace NerioGame
