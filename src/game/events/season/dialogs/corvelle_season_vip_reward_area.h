#pragma once

#include <vector>

#include "engine/ui/layout_group.h"
#include "game/data/old_item_data.h"
#include "game/framework/prelude.h"
#include "game/shop/rewards/reward_item_cell_v1.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// A row of what only owners of the pass get. More than five can be moved with the finger.
class CorvelleSeasonVipRewardArea : public Component
{
    FIELDS(CorvelleSeasonVipRewardArea, Component, cell, row)
public:
    void Refresh(const std::vector<OldItemData>& rewards);

protected:
    void Created() override { cells.Init(cell, row->Owner(), true); }

private:
    Ref<RewardItemCellV1> cell;
    Ref<HorizontalGroup> row;
    PooledItemList<RewardItemCellV1> cells;
};

} // namespace NerioGame
