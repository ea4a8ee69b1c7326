#pragma once

#include <string>
#include <string_view>

#include "engine/core/timer.h"
#include "engine/ui/text.h"
#include "game/shop/rewards/reward_item_cell_v1.h"
#include "game/story/gift/custom_gift_data.h"
#include "game/story/gift/story_gift_config.h"
#include "game/ui/base_dialog.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

class StoryGiftProxy;

// The pack that helps the story along: what is in it, what it saves, and how long it waits.
class CustomGiftDialog : public BaseDialog
{
    FIELDS(CustomGiftDialog, BaseDialog, m_title, m_buyPrice, m_CountDown, m_priceRoot, m_itemCell, m_TextProOri)
    ACTIONS(OnClickClose, OnClickBuy)
public:
    void OnClickClose();
    void OnClickBuy();

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    void ShowGift();
    static void ShowPrize(RewardItemCellV1& cell, const OldItemData& prize);
    void RefreshCountDown();
    void Record(std::string_view action, std::string_view clickRecord = {}) const;

    Ref<Text> m_title, m_buyPrice, m_CountDown;
    Ref<Object> m_priceRoot; // of the cells
    Ref<RewardItemCellV1> m_itemCell;
    Ref<Text> m_TextProOri; // the price before the discount

    TimerHandle m_timer;
    Ref<StoryGiftProxy> m_proxy;
    PooledItemList<RewardItemCellV1> m_prizeSlot;
    StoryGiftConfig gift; // that is shown: the next offer may have come by now
};

} // namespace NerioGame
