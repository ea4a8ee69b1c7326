/*
 * Names the glm types that the engine uses and adds small value types for boxes, edges and
 * colours. `Color` holds floats that may leave the range 0 to 1, while `Color32` holds bytes;
 * `ToBytes` and `FromBytes` lead from one to the other. Angles are in degrees and are turned into
 * a quaternion and back.
 */
#pragma once

#include <cstdint>

#include <glm/ext/matrix_float4x4.hpp>
#include <glm/ext/quaternion_float.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

namespace engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using IVec2 = glm::ivec2;
using Mat4 = glm::mat4;
using Quat = glm::quat;

inline constexpr float pi = 3.14159265358979f;

// An upright box, its origin at the lower left.
struct Box
{
    float x = 0, y = 0, width = 0, height = 0;

    // Centre (10, 10) and size (4, 6) give a box at (8, 7).
    static Box Around(Vec2 centre, Vec2 size) { return {centre.x - size.x / 2, centre.y - size.y / 2, size.x, size.y}; }

    float Left() const { return x; }
    float Right() const { return x + width; }
    float Bottom() const { return y; }
    float Top() const { return y + height; }
    Vec2 Position() const { return {x, y}; }
    Vec2 Size() const { return {width, height}; }
    Vec2 Centre() const { return {x + width / 2, y + height / 2}; }
    // Left and bottom edges belong to the box, right and top don't, so a point on an edge that two
    // boxes share lies in one of them. A box without width or height contains nothing.
    bool Contains(Vec2 p) const { return p.x >= x && p.x < Right() && p.y >= y && p.y < Top(); }
    // Boxes that merely touch don't overlap: 0 to 10 and 10 to 20 are apart.
    bool Overlaps(const Box& o) const { return x < o.Right() && o.x < Right() && y < o.Top() && o.y < Top(); }
    bool operator==(const Box&) const = default;
};

// Distances from the four edges of a box: nine-slice borders, paddings, safe areas.
struct Edges
{
    // The order matters wherever edges are filled from a plain list, as `ReadLiteral` does.
    float left = 0, top = 0, right = 0, bottom = 0;

    float Horizontal() const { return left + right; }
    float Vertical() const { return top + bottom; }
    bool operator==(const Edges&) const = default;
};

struct Color
{
    // Channels left out are 1, so `Color{0}` is (0, 1, 1, 1) and not black.
    float r = 1, g = 1, b = 1, a = 1;

    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    bool operator==(const Color&) const = default;

    static const Color white, black, clear;
};

// Defined out here because `Color` is still incomplete inside its own body.
inline constexpr Color Color::white{1, 1, 1, 1};
inline constexpr Color Color::black{0, 0, 0, 1};
inline constexpr Color Color::clear{0, 0, 0, 0};

struct Color32
{
    uint8_t r = 255, g = 255, b = 255, a = 255;

    bool operator==(const Color32&) const = default;
};

Color32 ToBytes(const Color& color); // clamped, × 255, half to even
Color FromBytes(Color32 color);
Color32 operator*(Color32 a, Color32 b); // (a × b) >> 8 in each channel

inline float Lerp(float a, float b, float t)
{
    // `t` isn't clamped: from 0 to 10, a `t` of 1.5 gives 15.
    return a + (b - a) * t;
}
inline Vec2 Lerp(Vec2 a, Vec2 b, float t)
{
    return a + (b - a) * t;
}
inline Vec3 Lerp(Vec3 a, Vec3 b, float t)
{
    return a + (b - a) * t;
}
Color Lerp(const Color& a, const Color& b, float t);

Quat FromAngles(Vec3 degrees); // about z, then x, then y
Vec3 ToAngles(Quat rotation);  // degrees, each in [0, 360)

} // namespace engine
