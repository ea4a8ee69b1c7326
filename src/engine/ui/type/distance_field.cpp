/*
 * Turns coverage pictures of a letter into one picture of distances to its edge. The constructor
 * lays the parts over each other in a Grid with an empty border, takes a short EdgePiece from each
 * texel on the edge, and lets it lower the squared distances around it. The least distance then
 * becomes a byte, with its side taken from the coverage.
 */
#include "engine/ui/type/distance_field.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace engine {

namespace {

// The letter's edge within one texel: a short line.
struct EdgePiece
{
    Vec2 middle, along;
    float halfLength;

    float SquaredDistance(int x, int y) const
    {
        // Pythagoras with the foot of the perpendicular clamped to the ends of the piece. For a
        // half length of 0.5 and a point 2 further along the line: 4 - 0.5 * (4 - 0.5) = 2.25, the
        // square of 1.5.
        float wayX = static_cast<float>(x) - middle.x, wayY = static_cast<float>(y) - middle.y;
        float projected = wayX * along.x + wayY * along.y;
        float nearest = std::min(std::max(projected, -halfLength), halfLength);
        return wayX * wayX + wayY * wayY - nearest * (2 * projected - nearest);
    }
};

// How far from the centre of a texel a line with that normal runs, when it leaves so much of the texel covered.
float WayToEdge(Vec2 normal, float covered)
{
    // The result counts along the normal, which points into the letter. With the normal (1, 0) and
    // 0.75 covered it is -0.25: the edge runs a quarter texel outside the centre.
    float wide = std::max(std::abs(normal.x), std::abs(normal.y));
    float narrow = std::min(std::abs(normal.x), std::abs(normal.y));
    float corner = narrow / wide / 2; // the line cuts off less than that: a triangle
    if (covered < corner) return (wide + narrow) / 2 - std::sqrt(2 * wide * narrow * covered);
    if (covered > 1 - corner) return std::sqrt(2 * wide * narrow * (1 - covered)) - (wide + narrow) / 2;
    return (0.5f - covered) * wide;
}

// A picture of how much of each texel is covered, with an empty border.
struct Grid
{
    int width, height;
    std::vector<uint8_t> covered;

    int At(int x, int y) const { return covered[static_cast<size_t>(y) * width + x]; }

    bool IsEdge(int x, int y) const
    {
        if (At(x, y) == 0) return false;
        // A full texel beside an empty one counts too, as an edge that runs exactly between texels
        // leaves no partly covered one.
        return At(x, y) < 255 || !At(x - 1, y) || !At(x + 1, y) || !At(x, y - 1) || !At(x, y + 1);
    }

    EdgePiece Edge(int x, int y) const
    {
        constexpr float straight = 1.4142f;
        auto across = [&](int dx, int dy) { return static_cast<float>(At(x + dx, y + dy) - At(x - dx, y - dy)); };
        float diagonal = across(1, 1), other = across(1, -1);
        Vec2 normal(diagonal + other + straight * across(1, 0), diagonal - other + straight * across(0, 1));
        float length = std::hypot(normal.x, normal.y);
        // A dot or a thin line can have equal neighbours on opposite sides, which gives no
        // direction; any unit vector then avoids a division by zero.
        normal = length > 0 ? normal / length : Vec2(1, 0);
        Vec2 middle = Vec2(x, y) + normal * WayToEdge(normal, static_cast<float>(At(x, y)) / 255);
        return {middle, {-normal.y, normal.x}, 0.5f / std::max(std::abs(normal.x), std::abs(normal.y))};
    }
};

} // namespace

DistanceField::DistanceField(const std::vector<Coverage>& parts, float stroke)
{
    float radius = stroke / 2;
    // The stroke pushes the edge outwards by its radius, so the border must grow with it: a stroke
    // of 5 texels gives 4 + 3 = 7.
    int margin = reach + static_cast<int>(std::ceil(radius));
    int right = std::numeric_limits<int>::min(), bottom = std::numeric_limits<int>::max();
    left = bottom;
    top = right;
    for (const Coverage& part : parts) {
        if (part.pixels.empty()) continue;
        left = std::min(left, part.left - margin);
        top = std::max(top, part.top + margin);
        right = std::max(right, part.left + part.width + margin);
        bottom = std::min(bottom, part.top - part.height - margin);
    }
    // Without any pixels the width stays 0, which the atlas takes as nothing to draw; left and top
    // then hold no usable value.
    if (right <= left) return;
    width = right - left;
    height = top - bottom;

    Grid grid{width, height, std::vector<uint8_t>(static_cast<size_t>(width) * height)};
    for (const Coverage& part : parts) {
        for (int y = 0; y < part.height; ++y) {
            uint8_t* row = &grid.covered[static_cast<size_t>(y + top - part.top) * width + part.left - left];
            const uint8_t* from = &part.pixels[static_cast<size_t>(y) * part.width];
            for (int x = 0; x < part.width; ++x) row[x] = std::max(row[x], from[x]);
        }
    }

    // Texels that no piece reaches keep this distance, which is far enough to end at 0 or 255
    // below.
    std::vector<float> squares(grid.covered.size(), static_cast<float>(margin * margin));
    // Leaving out the border keeps the neighbours that IsEdge reads, and the square written around
    // each piece, inside the picture.
    for (int y = margin; y < height - margin; ++y) {
        for (int x = margin; x < width - margin; ++x) {
            if (!grid.IsEdge(x, y)) continue;
            EdgePiece edge = grid.Edge(x, y);
            for (int j = y - margin; j <= y + margin; ++j) {
                float* row = &squares[static_cast<size_t>(j) * width];
                for (int i = x - margin; i <= x + margin; ++i) {
                    row[i] = std::min(row[i], edge.SquaredDistance(i, j));
                }
            }
        }
    }

    texels.resize(squares.size());
    for (size_t i = 0; i < texels.size(); ++i) {
        float way = std::sqrt(std::max(squares[i], 0.0f));
        float inwards = grid.covered[i] > 127 ? way : -way;
        // Without a stroke, 2 texels outside gives 0.5 - 2 / 8 = 0.25, stored as 64. A stroke of 4
        // lifts the same texel to 0.5, so the edge now runs there.
        float value = 0.5f + (inwards + radius) / (2 * reach);
        texels[i] = static_cast<uint8_t>(std::lround(std::clamp(value, 0.0f, 1.0f) * 255));
    }
}

} // namespace engine
