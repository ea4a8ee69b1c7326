/*
 * Reads vectors, colours, boxes, edges and times from text and writes them back as text. The
 * readers made of plain numbers share `ReadNumbers` and then check how many came out. They assign
 * at the very end, so a reader that returns false leaves the value as it was. The writers put the
 * parts in the order in which the readers expect them.
 */
#include <optional>

#include "engine/core/fields.h"
#include "engine/core/format.h"
#include "engine/core/text.h"

namespace engine {

namespace {

// Numbers with blanks between them; nothing when one can't be read.
std::vector<float> ReadNumbers(std::string_view text)
{
    std::vector<float> numbers;
    for (text = Trim(text); !text.empty(); text = Trim(text)) {
        // After the last number nothing is found, and the minimum turns that into the remaining
        // length.
        size_t end = std::min(text.find_first_of(" \t\r\n"), text.size());
        // One bad part empties the whole result, and no reader here accepts a count of zero.
        if (!ReadNumber(text.substr(0, end), numbers.emplace_back())) return {};
        text.remove_prefix(end);
    }
    return numbers;
}

// Takes three, six or eight digits without the "#". Alpha stays 255 unless eight are given.
std::optional<Color> ReadHex(std::string_view digits)
{
    bool isShort = digits.size() == 3;
    if (!isShort && digits.size() != 6 && digits.size() != 8) return std::nullopt;
    uint8_t bytes[4] = {255, 255, 255, 255};
    for (size_t i = 0; i < digits.size(); ++i) {
        size_t digit = std::string_view("0123456789abcdef").find(ToLower(digits.substr(i, 1)));
        if (digit == std::string_view::npos) return std::nullopt;
        uint8_t& byte = bytes[isShort ? i : i / 2];
        // A single digit is doubled: "8" gives 8 * 17 = 136, which is hex 88. In a pair the two
        // shifts push out the initial 255: "80" gives 8, then 8 << 4 | 0 = 128.
        byte = static_cast<uint8_t>(isShort ? digit * 17 : byte << 4 | digit);
    }
    return FromBytes({bytes[0], bytes[1], bytes[2], bytes[3]});
}

} // namespace

bool ReadLiteral(std::string_view text, Vec2& value)
{
    auto n = ReadNumbers(text);
    if (n.size() != 1 && n.size() != 2) return false;
    // A single number serves for both parts: "3" gives (3, 3).
    value = {n.front(), n.back()};
    return true;
}

bool ReadLiteral(std::string_view text, Vec3& value)
{
    auto n = ReadNumbers(text);
    if (n.size() != 2 && n.size() != 3) return false;
    // With two numbers z stays as it was: "1 2" read into (7, 8, 9) gives (1, 2, 9).
    value = {n[0], n[1], n.size() == 3 ? n[2] : value.z};
    return true;
}

bool ReadLiteral(std::string_view text, Vec4& value)
{
    auto n = ReadNumbers(text);
    if (n.size() != 4) return false;
    value = {n[0], n[1], n[2], n[3]};
    return true;
}

bool ReadLiteral(std::string_view text, Color& value)
{
    text = Trim(text);
    if (text.starts_with('#')) {
        auto color = ReadHex(text.substr(1));
        if (color) value = *color;
        return color.has_value();
    }
    auto n = ReadNumbers(text);
    if (n.size() != 4) return false;
    value = {n[0], n[1], n[2], n[3]};
    return true;
}

bool ReadLiteral(std::string_view text, Box& value)
{
    auto n = ReadNumbers(text);
    if (n.size() != 4) return false;
    value = {n[0], n[1], n[2], n[3]};
    return true;
}

bool ReadLiteral(std::string_view text, Edges& value)
{
    auto n = ReadNumbers(text);
    // One number counts for all four edges; two or three are refused.
    if (n.size() == 1) n.resize(4, n[0]);
    if (n.size() != 4) return false;
    value = {n[0], n[1], n[2], n[3]};
    return true;
}

bool ReadLiteral(std::string_view text, DateTime& value)
{
    auto time = DateTime::ReadIso(Trim(text));
    if (time) value = *time;
    return time.has_value();
}

std::string WriteLiteral(const Vec2& value)
{
    return Format("{} {}", value.x, value.y);
}

std::string WriteLiteral(const Vec3& value)
{
    return Format("{} {} {}", value.x, value.y, value.z);
}

std::string WriteLiteral(const Vec4& value)
{
    return Format("{} {} {} {}", value.x, value.y, value.z, value.w);
}

std::string WriteLiteral(const Color& value)
{
    Color32 bytes = ToBytes(value);
    // Hex is used only if it gives back exactly this colour. A channel of 0.5 becomes byte 128,
    // which reads as 0.50196, so that colour is written as four numbers.
    if (FromBytes(bytes) != value) return Format("{} {} {} {}", value.r, value.g, value.b, value.a);
    return Format("#{:X2}{:X2}{:X2}", bytes.r, bytes.g, bytes.b) + (bytes.a == 255 ? "" : Format("{:X2}", bytes.a));
}

std::string WriteLiteral(const Box& value)
{
    return Format("{} {} {} {}", value.x, value.y, value.width, value.height);
}

std::string WriteLiteral(const Edges& value)
{
    return Format("{} {} {} {}", value.left, value.top, value.right, value.bottom);
}

std::string WriteLiteral(const DateTime& value)
{
    return value.WriteIso();
}

} // namespace engine
