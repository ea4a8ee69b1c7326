#pragma once

#include <cstdint>

#include "engine/ui/text.h"
#include "game/shop/rewards/reward_item_cell.h"
#include "game/shop/vip/vip_level_data.h"
#include "game/ui/widgets/scroll/pooled_item_list.h"

namespace NerioGame {

// A club welcomes a new member: first somebody from town, then what members get. Each club has a template of its own.
class VipSubscribeSuccessPanel : public Component
{
    FIELDS(VipSubscribeSuccessPanel, Component, vipView, vipRewardView, target, txtDays, txtMaxLive, txtLevelMoves,
           txtCoinBonusRate, txtDiamondBonusRate, rewardSlot, rewardTrans, topBar, liveCellIcon, diamondCellIcon)
    ACTIONS(TapToContinue, TapToReturn)
public:
    void Open(const VipLevelData& level, Action<> closed); // the latter when the player has seen it all
    void End();

    void TapToContinue();
    void TapToReturn();

private:
    void ShowBenefits();
    void FlyDiamonds();
    void Landed();

    Ref<Object> vipView, vipRewardView; // the two pages
    Ref<Object> target;                 // what slides in on the second one
    Ref<Text> txtDays;
    Ref<Text> txtMaxLive, txtLevelMoves, txtCoinBonusRate, txtDiamondBonusRate; // each club has one or two of them
    Ref<RewardItemCell> rewardSlot;
    Ref<Object> rewardTrans;
    Ref<Object> topBar, liveCellIcon, diamondCellIcon;

    PooledItemList<RewardItemCell> rewards;
    VipLevelData data;
    Action<> closed;
    int32_t debt = 0; // the diamonds that come with the membership
    int flights = 0;
    bool isLeaving = false;
};

} // namespace NerioGame
