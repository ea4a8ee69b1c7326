/*
 * Reads compound values from a binary stream, one fixed-size number after another. Nothing is
 * stored between the numbers of a value, so the order of the reads is the format itself. The
 * functions keep no state of their own; the reader carries the position from one call to the next.
 */
#include "game/data/binary_reader_extension.h"

namespace NerioGame {

// Braces read their numbers from left to right; the arguments of a call may not.

Color32 BinaryReaderExtension::ReadColor32(app::ByteReader& reader)
{
    return {reader.Fixed<uint8_t>(), reader.Fixed<uint8_t>(), reader.Fixed<uint8_t>(), reader.Fixed<uint8_t>()};
}

Color BinaryReaderExtension::ReadColor(app::ByteReader& reader)
{
    return {reader.Fixed<float>(), reader.Fixed<float>(), reader.Fixed<float>(), reader.Fixed<float>()};
}

Quat BinaryReaderExtension::ReadQuaternion(app::ByteReader& reader)
{
    // The stream holds x, y, z, w, but the constructor takes w first: stored 1, 2, 3, 4 become
    // Quat(4, 1, 2, 3).
    Vec4 n = ReadVector4(reader);
    return Quat(n.w, n.x, n.y, n.z);
}

Box BinaryReaderExtension::ReadRect(app::ByteReader& reader)
{
    return {reader.Fixed<float>(), reader.Fixed<float>(), reader.Fixed<float>(), reader.Fixed<float>()};
}

Vec2 BinaryReaderExtension::ReadVector2(app::ByteReader& reader)
{
    return {reader.Fixed<float>(), reader.Fixed<float>()};
}

Vec3 BinaryReaderExtension::ReadVector3(app::ByteReader& reader)
{
    return {reader.Fixed<float>(), reader.Fixed<float>(), reader.Fixed<float>()};
}

Vec4 BinaryReaderExtension::ReadVector4(app::ByteReader& reader)
{
    return {reader.Fixed<float>(), reader.Fixed<float>(), reader.Fixed<float>(), reader.Fixed<float>()};
}

std::vector<int32_t> BinaryReaderExtension::ReadInt32Array(app::ByteReader& reader)
{
    std::vector<int32_t> numbers;
    // A count comes before the numbers; 0 or a negative count gives an empty list and reads
    // nothing more.
    for (auto left = reader.Fixed<int32_t>(); left > 0; --left) numbers.push_back(reader.Fixed<int32_t>());
    return numbers;
}

DateTime BinaryReaderExtension::ReadDateTime(app::ByteReader& reader)
{
    return {reader.Fixed<int64_t>()};
}

} // namespace NerioGame
