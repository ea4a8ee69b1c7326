/*
 * Cuts board outlines out of a rectangle. Each shape pairs a range of heights with a function that
 * tells which cells are holes, and CutOut draws a size, asks that function about every cell and
 * marks the holes. Cells are described by their distance from the nearer side, so every outline
 * comes out the same on the left and on the right.
 */
#include "shapes.h"

#include <algorithm>

namespace levels {

namespace {

// Distance from the nearer of the top and bottom rows: with 9 rows, row 7 gives 1, just as row 1
// does.
int FromEnd(int row, int height)
{
    return std::min(row, height - 1 - row);
}

// Columns between the cell and the middle: 0 for the middle one, or two
int FromMiddle(int side, int width)
{
    // Width 9 gives 0 for side 4, one column; width 8 gives 0 for side 3, which two columns share.
    return (width - 1) / 2 - side;
}

} // namespace

const std::vector<Shape>& AllShapes()
{
    // Where least equals most, the formula may count on that height. The fir is one: in its 9 rows
    // the cut on either side is 3, 2, 1, 0, then 2, 1, 0, 0, and 3 for the trunk.
    static const std::vector<Shape> shapes = {
        {"a plain board", 7, 8, [](int, int, int, int) { return false; }},
        {"a plate", 7, 9, [](int side, int row, int, int height) { return side + FromEnd(row, height) < 2; }},
        {"a coin", 8, 9, [](int side, int row, int, int height) { return side + FromEnd(row, height) < 3; }},
        {"an hourglass", 8, 9,
         [](int side, int row, int, int height) { return side < 2 - std::abs(2 * row - height + 1) / 3; }},
        {"a vase", 8, 9,
         [](int side, int row, int, int height) {
             // The neck is two cells narrower on either side in rows 1 and 2, and the foot loses
             // its corners.
             return (row > 0 && row < 3 && side < 2) || (row == height - 1 && side < 1);
         }},
        {"a tower", 8, 9, [](int side, int row, int, int height) { return row < height / 2 && side < 2; }},
        {"a funnel", 8, 9, [](int side, int row, int, int height) { return side < row - (height - 4); }},
        {"a castle", 8, 9, [](int side, int row, int, int) { return row == 0 && side % 2 == 1; }},
        {"a crown", 7, 8, [](int side, int row, int, int) { return row < 2 - side % 2 * 1 && side % 3 == 1; }},
        {"a table", 7, 9, [](int side, int row, int, int height) { return row > height - 3 && side > 0; }},
        {"an archway", 8, 9,
         [](int side, int row, int width, int height) { return row > height - 4 && FromMiddle(side, width) < 1; }},
        {"a ring", 8, 9,
         [](int side, int row, int width, int height) {
             // With 9 rows the hole takes rows 3 to 5, with 8 rows it takes rows 3 and 4, so it
             // stays centred.
             return FromMiddle(side, width) < 1 && std::abs(2 * row - height + 1) < 3;
         }},
        {"a pair of glasses", 7, 8,
         [](int side, int row, int, int height) { return side == 2 && (row == height / 2 || row == height / 2 - 1); }},
        {"a cross", 8, 9, [](int side, int row, int, int height) { return side < 2 && FromEnd(row, height) < 2; }},
        {"a kite", 9, 9,
         [](int side, int row, int, int height) { return side < (row < 4 ? 3 - row : (row - 3) * 3 / (height - 4)); }},
        {"a heart", 8, 8,
         [](int side, int row, int width, int) {
             // The top row loses its corners and its middle; the point narrows by 1, 2 and 3 cells
             // in rows 5, 6 and 7.
             return (row == 0 && (side == 0 || FromMiddle(side, width) < 1)) || side < row - 4;
         }},
        {"a butterfly", 8, 9,
         [](int side, int row, int width, int height) {
             // The notch in either side is row 4 of 9, or rows 3 and 4 of 8.
             return (FromMiddle(side, width) < 1 && FromEnd(row, height) < 2) ||
                    (side == 0 && std::abs(2 * row - height + 1) < 2);
         }},
        {"two rooms", 8, 9,
         [](int side, int row, int width, int) { return FromMiddle(side, width) < 1 && row > 2 && row % 3 != 2; }},
        {"three lanes", 8, 9,
         [](int side, int row, int, int height) { return side == 2 && row > 2 && row < height - 1; }},
        {"a bridge", 7, 8, [](int side, int row, int, int height) { return row > height - 3 && side % 3 == 1; }},
        {"a mushroom", 8, 9,
         [](int side, int row, int, int height) { return (row == 0 && side < 2) || (row > height / 2 && side < 2); }},
        {"an umbrella", 8, 9,
         [](int side, int row, int, int height) { return side < 2 - row || (row > height / 2 + 1 && side < 3); }},
        {"a fir", 9, 9, [](int side, int row, int, int) { return side < (row < 8 ? 3 - (row % 4 + row / 4) : 3); }},
        {"a bottle", 8, 9, [](int side, int row, int, int) { return row < 3 && side < 3 - row / 2; }},
        {"a mask", 7, 8,
         [](int side, int row, int, int height) { return (side == 2 && row == 3) || side < row - (height - 3); }},
        {"a boat", 8, 9,
         [](int side, int row, int, int height) { return (row < 3 && side < 3 - row) || side < row - (height - 3); }},
        {"a bow", 7, 7,
         [](int side, int row, int width, int height) {
             // The middle column loses two cells at the top and two at the bottom, the columns
             // next to it one.
             return FromMiddle(side, width) < 2 && FromEnd(row, height) < 2 - FromMiddle(side, width);
         }},
        {"a tub", 7, 8,
         [](int side, int row, int, int height) {
             return (row == height - 1 && side != 1) || (row == height - 2 && side == 0);
         }},
        {"a lantern", 8, 9,
         [](int side, int row, int, int height) {
             // The end rows lose three cells on either side, the rows next to them one.
             return FromEnd(row, height) == 0 ? side < 3 : FromEnd(row, height) == 1 && side < 1;
         }},
        {"a window", 9, 9, [](int side, int row, int, int) { return side == 2 && (row == 3 || row == 6); }},
    };
    return shapes;
}

Canvas CutOut(const Shape& shape, Chance& chance)
{
    int width = chance.Comes(45) ? 9 : 8;
    // This second draw overrides the first, whichever width that gave.
    if (chance.Comes(12)) width = 7;
    Canvas canvas(width, chance.Between(shape.least, shape.most));
    for (int y = 0; y < canvas.height; ++y) {
        for (int x = 0; x < width; ++x) {
            // Folds the right half onto the left: in a board 9 wide, columns 1 and 7 both ask
            // about side 1. The single '#' replaces whatever the cell held.
            if (shape.isHole(std::min(x, width - 1 - x), y, width, canvas.height)) canvas.At({x, y}).assign(1, '#');
        }
    }
    return canvas;
}

} // namespace levels
