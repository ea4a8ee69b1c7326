#pragma once

#include <cstdint>
#include <vector>

#include "app/byte_reader.h"
#include "engine/core/date_time.h"
#include "engine/core/math.h"

namespace NerioGame {

// Values of several numbers, as the binary form of tables holds them.
struct BinaryReaderExtension
{
    static engine::Color32 ReadColor32(app::ByteReader& reader);
    static engine::Color ReadColor(app::ByteReader& reader);
    static engine::Quat ReadQuaternion(app::ByteReader& reader);
    static engine::Box ReadRect(app::ByteReader& reader);
    static engine::Vec2 ReadVector2(app::ByteReader& reader);
    static engine::Vec3 ReadVector3(app::ByteReader& reader);
    static engine::Vec4 ReadVector4(app::ByteReader& reader);
    static std::vector<int32_t> ReadInt32Array(app::ByteReader& reader);
    static engine::DateTime ReadDateTime(app::ByteReader& reader);
};

} // namespace NerioGame
