#pragma once

#include "engine/ui/layout_group.h"
#include "game/framework/prelude.h"
#include "game/shop/rewards/reward_item_cell_v1.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// How a row of rewards looks
struct ServerItemStyle
{
    FIELDS(ServerItemStyle, void, temp, Space)

    Ref<RewardItemCellV1> temp; // the cell of which there is one for each reward
    float Space = 0;            // between them
};

// One row of rewards
class HorizontalCell : public Component
{
    FIELDS(HorizontalCell, Component, m_Group)
public:
    // Hides the row when there is nothing to show; only its owner shows it again.
    void ShowList(const ServerItemStyle& style, const std::vector<RewardItem>& rewards, bool hasGlow);
    void ClearSlot() { SlotRewards.DestroyAll(); }

    PooledItemList<RewardItemCellV1> SlotRewards;
    Ref<HorizontalGroup> m_Group;
};

} // namespace NerioGame
