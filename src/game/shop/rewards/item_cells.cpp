/*
 * Sorts rewards into rows by item group and shows each row in a pooled HorizontalCell. Init
 * prepares the pool and hides the templates; SetData then picks one style for all rows by the
 * total number of rewards.
 */
#include "game/shop/rewards/item_cells.h"

#include <algorithm>
#include <map>

#include "game/data/rows/dr_item.h"

namespace NerioGame {

REGISTER_TYPE(ItemCells);

using Rows = std::map<int32_t, std::vector<RewardItem>>; // by group

// The map hands out rows by rising group, so items without a data row, in group 0, come first. A
// board booster that would be alone in its row joins the end of the currencies, even if that row
// has to be created for it.
static Rows InRows(const std::vector<RewardItem>& items)
{
    constexpr int32_t currencies = 1, boardBoosters = 3;
    Rows rows;
    for (const RewardItem& item : items) {
        auto row = item.DRItem();
        rows[row ? row->Group : 0].push_back(item);
    }
    auto few = rows.find(boardBoosters);
    if (few != rows.end() && few->second.size() == 1) {
        rows[currencies].push_back(few->second.front());
        rows.erase(few);
    }
    return rows;
}

void ItemCells::Init()
{
    HorizonCellList.Init(horizontalCell, horizontalRoot, true);
    HorizonCellList.ShowCount(0);
    for (auto& style : cells) style.temp->Owner().SetActive(false);
}

void ItemCells::SetData(const std::vector<RewardItem>& items, bool hasGlow)
{
    Rows rows = InRows(items);
    if (items.empty()) return HorizonCellList.ShowCount(0);
    // With three styles, two rewards use index 1 and five use index 2. The return above keeps an
    // empty list from reaching the "- 1".
    const ServerItemStyle& style = cells.at(std::min(items.size(), cells.size()) - 1);
    HorizonCellList.ShowEach(rows, [&](HorizontalCell& cell, auto& row) { cell.ShowList(style, row.second, hasGlow); });
}

void ItemCells::Clear()
{
    for (int i = 0; auto row = HorizonCellList.GetItem(i); ++i) row->ClearSlot();
}

std::vector<Ref<RewardItemCellV1>> ItemCells::Cells() const
{
    std::vector<Ref<RewardItemCellV1>> cells;
    for (auto& row : HorizonCellList.Shown()) {
        for (auto& cell : row->SlotRewards.Shown()) cells.push_back(cell);
    }
    return cells;
}

} // namespace NerioGame
