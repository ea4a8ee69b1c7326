#pragma once

#include <string_view>
#include <vector>

#include "canvas.h"
#include "chance.h"

namespace levels {

// An outline for a board
struct Shape
{
    std::string_view name; // "an hourglass"
    int least, most;       // rows
    // Whether a cell is cut away: its distance from the nearer side, its row, the width and the height
    bool (*isHole)(int side, int row, int width, int height);
};

const std::vector<Shape>& AllShapes();
Canvas CutOut(const Shape& shape, Chance& chance);

} // namespace levels
