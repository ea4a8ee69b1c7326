/*
 * Converts colours between floats and bytes, and rotations between angles in degrees and
 * quaternions.
 */
#include "engine/core/math.h"

#include <algorithm>
#include <cmath>

#include <glm/gtc/quaternion.hpp>

namespace engine {

namespace {

uint8_t ToByte(float channel)
{
    // The comparison also fails for NaN, which therefore becomes 0 before the cast.
    return static_cast<uint8_t>(std::nearbyint((channel > 0 ? std::min(channel, 1.0f) : 0.0f) * 255));
}

float ToCircle(float radians)
{
    float degrees = std::fmod(glm::degrees(radians), 360.0f);
    if (degrees < 0) degrees += 360;
    // A tiny negative angle plus 360 can round to 360 itself, which lies outside the range.
    return degrees < 360 ? degrees : 0;
}

} // namespace

Color32 ToBytes(const Color& color)
{
    return {ToByte(color.r), ToByte(color.g), ToByte(color.b), ToByte(color.a)};
}

Color FromBytes(Color32 color)
{
    return {color.r / 255.0f, color.g / 255.0f, color.b / 255.0f, color.a / 255.0f};
}

Color32 operator*(Color32 a, Color32 b)
{
    // Shifting divides by 256, not 255, so full times full gives 65025 >> 8 = 254.
    auto product = [](int x, int y) { return static_cast<uint8_t>(x * y >> 8); };
    return {product(a.r, b.r), product(a.g, b.g), product(a.b, b.b), product(a.a, b.a)};
}

Color Lerp(const Color& a, const Color& b, float t)
{
    return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

Quat FromAngles(Vec3 degrees)
{
    Vec3 angles = glm::radians(degrees);
    return glm::angleAxis(angles.y, Vec3(0, 1, 0)) * glm::angleAxis(angles.x, Vec3(1, 0, 0)) *
           glm::angleAxis(angles.z, Vec3(0, 0, 1));
}

Vec3 ToAngles(Quat rotation)
{
    auto m = glm::mat3_cast(glm::normalize(rotation)); // m[column][row]
    // This entry is minus the sine of x. The arcsine gives -90 to 90 degrees, so an x of 120 comes
    // back as other angles for the same rotation.
    float sineX = -m[2][1];
    // Looking straight up or down, turns about y and z are the same thing: y takes both.
    if (std::abs(sineX) > 0.999999f) {
        return {ToCircle(std::copysign(pi / 2, sineX)), ToCircle(std::atan2(-m[0][2], m[0][0])), 0};
    }
    return {ToCircle(std::asin(sineX)), ToCircle(std::atan2(m[2][0], m[2][2])), ToCircle(std::atan2(m[0][1], m[1][1]))};
}

} // namespace engine
