/*
 * Describes ways to spread things over a board as small yes-or-no functions, and lists the free
 * cells that answer yes. The functions see a cell as its column from the left edge and its row
 * from the top. SpotsOf walks the left half alone, where the column is also the distance from the
 * nearer side.
 */
#include "patterns.h"

#include <algorithm>
#include <cmath>

namespace levels {

// Counts square rings around the middle: the larger of the two distances wins. With 9 rows, rows 4
// and 5 both give 1 and rows 3 and 6 give 2; with 8 rows, row 4 gives 0.
static int FromCentre(int side, int row, int width, int height)
{
    return std::max((width - 1) / 2 - side, (std::abs(2 * row - height) + 1) / 2);
}

const std::vector<Pattern>& AllPatterns()
{
    // The lambdas capture nothing, which lets them turn into plain function pointers.
    static const std::vector<Pattern> patterns = {
        {"in a row", [](int, int row, int, int height) { return row == height / 2; }},
        {"in two rows", [](int, int row, int, int height) { return row == height / 2 - 1 || row == height / 2 + 1; }},
        {"in columns", [](int side, int, int, int) { return side % 2 == 1; }},
        {"like a chessboard", [](int side, int row, int, int) { return (side + row) % 2 == 0; }},
        {"in the middle",
         [](int side, int row, int width, int height) { return FromCentre(side, row, width, height) < 2; }},
        {"in a ring",
         [](int side, int row, int width, int height) { return FromCentre(side, row, width, height) == 2; }},
        {"in the corners", [](int side, int row, int, int height) { return side < 2 && row > height - 4; }},
        {"along the sides", [](int side, int, int, int) { return side < 1; }},
        {"in a V",
         [](int side, int row, int, int height) { return side == row - (height - 6) || side == row - (height - 5); }},
        {"at the bottom", [](int, int row, int, int height) { return row > height - 3; }},
        {"in a cross",
         [](int side, int row, int width, int height) { return (width - 1) / 2 == side || row == height / 2; }},
        {"in stripes", [](int side, int row, int, int) { return (side + row) % 3 == 0; }},
        {"left and right",
         [](int side, int row, int, int height) { return side > 0 && side < 3 && row > 2 && row < height - 1; }},
        {"like a roof", [](int side, int row, int width,
                           int) { return (width - 1) / 2 - side == row - 2 || (width - 1) / 2 - side == row - 3; }},
    };
    return patterns;
}

std::vector<Spot> SpotsOf(const Pattern& pattern, const Canvas& canvas)
{
    std::vector<Spot> spots;
    for (int y = 2; y < canvas.height; ++y) {
        // Width 9 gives columns 0 to 4 with the middle one, width 8 gives 0 to 3.
        for (int x = 0; x < (canvas.width + 1) / 2; ++x) {
            if (canvas.IsFree({x, y}) && pattern.has(x, y, canvas.width, canvas.height)) spots.push_back({x, y});
        }
    }
    return spots;
}

} // namespace levels
