/*
 * Sets the width of the grid's cells once, after waiting frame by frame until its own rectangle
 * has a width. The number of cells in a row is LineCellCount or, below 1, the result of a search.
 * The height of the cells is kept.
 */
#include "game/ui/widgets/layout/content_size_adapt.h"

#include <cmath>

#include "engine/ui/layout_group.h"
#include "engine/ui/scroll_view.h"

namespace NerioGame {

REGISTER_TYPE(ContentSizeAdapt);

namespace {

float CellWidth(float width, float spacing, int cells, int gaps)
{
    return (width - spacing * static_cast<float>(gaps)) / static_cast<float>(cells);
}

int CellsNearestToSquares(float width, float height, float spacing)
{
    auto difference = [&](int cells) { return std::abs(height - CellWidth(width, spacing, cells, cells + 2)); };
    // Stops as soon as one more cell comes no closer. For a width of 500, a height of 100 and no
    // spacing, 4 cells differ by 25, 5 by 0 and 6 by about 17, so it chooses 5.
    int cells = 1;
    while (difference(cells + 1) < difference(cells)) ++cells;
    return cells;
}

} // namespace

void ContentSizeAdapt::Activated()
{
    if (AdaptWidth) StartRoutine(Adapt());
}

Routine ContentSizeAdapt::Adapt()
{
    while (Rect()->Width() == 0) co_await NextFrame();
    auto grid = Get<ScrollView>()->content->Get<GridGroup>();
    float width = Rect()->Width() - grid->Padding().Horizontal();
    float height = grid->CellSize().y, spacing = grid->Spacing().x;
    int chosen = CellsNearestToSquares(width, height, spacing);
    float cell = LineCellCount >= 1 ? CellWidth(width, spacing, LineCellCount, LineCellCount + 2)
                                    : CellWidth(width, spacing, chosen, chosen);
    grid->SetCellSize({cell, height});
}

} // namespace NerioGame
