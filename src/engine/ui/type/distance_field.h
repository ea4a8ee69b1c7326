#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/math.h"

namespace engine {

// How much of each texel a letter covers, from the top. `left` and `top` count from the letter's origin.
struct Coverage
{
    int left = 0, top = 0, width = 0, height = 0;
    std::vector<uint8_t> pixels;
};

// A letter as distances to its edge: half on it, more inside. One picture serves every size: texts may grow, shrink and
// move by fractions of a pixel and stay sharp. A picture for each size would have to be drawn again while a button
// pulses, and blur while it moves.
struct DistanceField
{
    static constexpr float texelsPerEm = 48;
    static constexpr int reach = 4; // texels from the edge to either end of the scale

    DistanceField() = default;
    DistanceField(const std::vector<Coverage>& parts, float stroke); // laid over each other; the stroke in texels

    int left = 0, top = 0, width = 0, height = 0; // with `reach` texels around the letter
    std::vector<uint8_t> texels;
};

} // namespace engine
