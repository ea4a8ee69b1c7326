/*
 * Joins single cells of a level into the larger things they draw: blocks of more than one cell,
 * and curtains. One pass over the board in reading order starts a thing at its first free cell,
 * gathers the rest, checks the shape and marks the cells, so that none of them starts it again.
 * The gathered lists are ascending, which the check of rectangles needs.
 */
#include <algorithm>

#include "engine/core/text.h"
#include "level.h"

namespace content {

namespace {

BlockShape ShapeOf(const Cell& cell)
{
    bool isBlock = cell.piece == Cell::Piece::SpecialBlock;
    return isBlock ? KindOf(static_cast<SpecialBlockType>(cell.type)).shape : BlockShape::Cell;
}

// The cells joined to the first one that are written the same way
std::vector<int> SameAround(const Level& level, int first, std::vector<bool>& isTaken)
{
    std::vector<int> found{first};
    isTaken[first] = true;
    // The list grows while it is walked, so it is read by index: push_back may move its storage.
    for (size_t i = 0; i < found.size(); ++i) {
        int x = found[i] % level.width, y = found[i] / level.width;
        for (int next :
             {level.IndexOf(x - 1, y), level.IndexOf(x + 1, y), level.IndexOf(x, y - 1), level.IndexOf(x, y + 1)}) {
            if (next < 0 || isTaken[next] || level.cells[next].word != level.cells[first].word) continue;
            isTaken[next] = true;
            found.push_back(next);
        }
    }
    std::ranges::sort(found);
    return found;
}

// The four cells below and beside the first one: squares of one kind may touch.
std::vector<int> SquareAt(const Level& level, int first, std::vector<bool>& isTaken)
{
    int x = first % level.width, y = first / level.width;
    std::vector<int> cells;
    for (int index : {first, level.IndexOf(x + 1, y), level.IndexOf(x, y + 1), level.IndexOf(x + 1, y + 1)}) {
        // Nothing is marked until all four fit. The scan meets a square at its top left cell, so
        // on a board nine wide a patch of four by two from cell 0 gives 0, 1, 9, 10 and then 2, 3,
        // 11, 12.
        if (index < 0 || isTaken[index] || level.cells[index].word != level.cells[first].word) return {};
        cells.push_back(index);
    }
    for (int index : cells) isTaken[index] = true;
    return cells;
}

bool IsFilledRectangle(const Level& level, const std::vector<int>& cells)
{
    // On a board nine wide, the cells 10, 11, 19 and 20 span columns 1 to 2 and rows 1 to 2, and
    // four cells are two times two.
    int width = cells.back() % level.width - cells.front() % level.width + 1;
    int height = cells.back() / level.width - cells.front() / level.width + 1;
    return width > 0 && static_cast<int>(cells.size()) == width * height;
}

} // namespace

void JoinObjects(Level& level, const Source& source)
{
    std::vector<bool> isTaken(level.cells.size()), isCovered(level.cells.size());
    for (int i = 0; i < static_cast<int>(level.cells.size()); ++i) {
        const Cell& cell = level.cells[i];
        if (auto shape = ShapeOf(cell); shape != BlockShape::Cell && !isTaken[i]) {
            auto cells = shape == BlockShape::Square ? SquareAt(level, i, isTaken) : SameAround(level, i, isTaken);
            if (cells.empty()) source.Fail(cell.offset, "\"" + cell.word + "\" covers two by two cells");
            bool isLine = cells.size() > 1 && (cells.back() % level.width == cells.front() % level.width ||
                                               cells.back() / level.width == cells.front() / level.width);
            // A corner is refused by the count: cells 0, 1 and 9 of a board nine wide begin and
            // end in one column, but one by two has room for two cells, not three.
            if (shape == BlockShape::Line && (!isLine || !IsFilledRectangle(level, cells)))
                source.Fail(cell.offset, "\"" + cell.word + "\" is a straight line of at least two cells");
            level.objects.push_back({static_cast<SpecialBlockType>(cell.type), cells, cell.settings});
        }
        if (!cell.curtain.empty() && !isCovered[i]) {
            // What lies below a curtain may differ.
            CurtainArea area;
            auto parts = engine::Split(cell.curtain, ',');
            auto color = ReadColor(parts.front());
            if (!color || parts.size() < 2 || !engine::ReadNumber(parts[1], area.count) || area.count < 1)
                source.Fail(cell.offset, "a curtain is written \"?+Curtain:Red,12\"");
            // Fail must not return, as the colour is read here without another check.
            area.color = *color;
            if (parts.size() > 2 && !engine::ReadNumber(parts[2], area.rank))
                source.Fail(cell.offset, "a curtain's third setting is a number");
            // No earlier cell can have this text, or cell i would be covered by now.
            for (int other = i; other < static_cast<int>(level.cells.size()); ++other) {
                if (level.cells[other].curtain != cell.curtain) continue;
                isCovered[other] = true;
                area.cells.push_back(other);
            }
            if (!IsFilledRectangle(level, area.cells))
                source.Fail(cell.offset, "the curtain \"" + cell.curtain +
                                             "\" is no rectangle; two of one colour differ in a third setting");
            level.curtains.push_back(std::move(area));
        }
    }
}

} // namespace content
