/*
 * Keeps a bar's cells in step with a list of rows and remembers which one is selected. Init comes
 * before Show, and Show must fill the cells before Select or First can refer to one.
 */
#pragma once

#include <vector>

#include "game/framework/prelude.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// The cells in the bar of a small game: one for each choice, and at most one of them selected.
template<class Cell> class MiniTaskChoices
{
public:
    using Row = typename Cell::Row;

    void Init(Ref<Cell> cellTemplate, Ref<Object> container) { cells.Init(cellTemplate, container, false); }

    void Show(const std::vector<Ptr<Row>>& rows, const Action<Ptr<Row>, Ref<Cell>>& clickBlock)
    {
        cells.ShowCount(static_cast<int>(rows.size()));
        for (int i = 0; i < cells.ShownCount(); ++i) {
            cells.GetItem(i)->RefreshUI(rows[i]);
            cells.GetItem(i)->clickBlock = clickBlock;
        }
        // Pooled cells may still bear the mark of the last showing.
        Select(nullptr);
    }

    void Select(Ref<Cell> chosen)
    {
        selected = chosen;
        // Null matches no cell, so it clears every mark.
        for (int i = 0; i < cells.ShownCount(); ++i) cells.GetItem(i)->Selected(cells.GetItem(i) == chosen);
    }

    bool HasSelected() const { return static_cast<bool>(selected); }
    // Needs at least one shown cell.
    Ref<Cell> First() const { return cells.GetItem(0); }
    int IndexOf(Ref<Cell> cell) const { return cells.IndexOf(cell); }

private:
    PooledItemList<Cell> cells;
    Ref<Cell> selected;
};

} // namespace NerioGame
