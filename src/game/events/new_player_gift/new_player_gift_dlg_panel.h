#pragma once

#include "engine/ui/text.h"
#include "game/framework/prelude.h"
#include "game/shop/rewards/reward_item_cell_v1.h"

namespace NerioGame {

struct DRShop;

// What is in the welcome gift, and what it costs.
class NewPlayerGiftDlgPanel : public Component
{
    FIELDS(NewPlayerGiftDlgPanel, Component, txtDiscount, txtDiamondCount, txtCoinCount, BottomBoosterContent,
           BoardBoosterAndLiveContent, rewardItemTemplate, CurrentPrice, OriginPrice, countdown)
    ACTIONS(OnClickPurchase, Close)
public:
    void UpdateContent(const DRShop& row, Action<> purchase);
    void ShowTimeLeft(float seconds);

private:
    void OnClickPurchase() { purchaseAction(); }
    void Close();
    void ShowRewards(const DRShop& row);

    Ref<Text> txtDiscount, txtDiamondCount, txtCoinCount, CurrentPrice, OriginPrice, countdown;
    Ref<Object> BottomBoosterContent, BoardBoosterAndLiveContent; // boosters for use in a level; everything else
    Ref<RewardItemCellV1> rewardItemTemplate;
    Action<> purchaseAction;
};

} // namespace NerioGame
