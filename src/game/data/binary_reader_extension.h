/*
 * Declares stateless readers for compound values; each starts where the reader stands, so calls
 * must follow the order in which the values were written.
 */
#pragma once

#include <cstdint>
#include <vector>

#include "app/byte_reader.h"
#include "engine/core/date_time.h"
#include "engine/core/math.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Values of several numbers, as the binary form of tables holds them.
struct BinaryReaderExtension
{
    static Color32 ReadColor32(app::ByteReader& reader);
    static Color ReadColor(app::ByteReader& reader);
    static Quat ReadQuaternion(app::ByteReader& reader);
    static Box ReadRect(app::ByteReader& reader);
    static Vec2 ReadVector2(app::ByteReader& reader);
    static Vec3 ReadVector3(app::ByteReader& reader);
    static Vec4 ReadVector4(app::ByteReader& reader);
    // Takes a count first, so its length in the stream varies, unlike the others here.
    static std::vector<int32_t> ReadInt32Array(app::ByteReader& reader);
    static DateTime ReadDateTime(app::ByteReader& reader);
};

} // namespace NerioGame
