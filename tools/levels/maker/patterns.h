#pragma once

#include <string_view>
#include <vector>

#include "canvas.h"
#include "chance.h"

namespace levels {

// How things are spread over a board
struct Pattern
{
    std::string_view phrase; // "in a ring"
    bool (*has)(int side, int row, int width, int height);
};

const std::vector<Pattern>& AllPatterns();

// Free cells of its left half that belong to the pattern, from the third row on
std::vector<Spot> SpotsOf(const Pattern& pattern, const Canvas& canvas);

} // namespace levels
