#pragma once

#include "engine/ui/scroll_view.h"
#include "game/events/common/corvelle_season_tips.h"
#include "game/events/tile_collect/collect_reward_cell.h"
#include "game/ui/base_dialog.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// All gifts of the tile collection, and how far the player has come
class LuckyGatheringRewardDialog : public BaseDialog
{
    FIELDS(LuckyGatheringRewardDialog, BaseDialog, itemParent, itemTemplate, scrollRect, buttonMask, m_GiftTipsReward)
    ACTIONS(OpenLuckyGatheringDialog, MaskButton)
protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;

private:
    void UpdateList();
    Routine DelayScroll();
    void ShowTips(const CollectRewardCell& cell, int level);
    void OpenLuckyGatheringDialog();
    void MaskButton();

    Ref<Object> itemParent;
    Ref<CollectRewardCell> itemTemplate;
    Ref<ScrollView> scrollRect;
    Ref<Object> buttonMask; // behind the open bubble; a tap on it closes that
    Ref<CorvelleSeasonTips> m_GiftTipsReward;

    PooledItemList<CollectRewardCell> rewardCells;
};

} // namespace NerioGame
