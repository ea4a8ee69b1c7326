#pragma once

#include <vector>

#include "game/shop/rewards/horizontal_cell.h"

namespace NerioGame {

// Rewards in rows: one for each group of items, the currencies first.
class ItemCells : public Component
{
    FIELDS(ItemCells, Component, horizontalCell, horizontalRoot, cells)
public:
    void Init(); // once, before anything else
    void SetData(const std::vector<RewardItem>& items, bool hasGlow);
    void Clear();
    std::vector<Ref<RewardItemCellV1>> Cells() const; // one for each reward, row by row

    PooledItemList<HorizontalCell> HorizonCellList;

private:
    Ref<HorizontalCell> horizontalCell; // each row is a copy of it
    Ref<Object> horizontalRoot;
    std::vector<ServerItemStyle> cells; // for one reward in all, for two, and so on; the last also for more
};

} // namespace NerioGame
