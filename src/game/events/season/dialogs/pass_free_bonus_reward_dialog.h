#pragma once

#include <cstdint>

#include "engine/animation/animator.h"
#include "game/events/season/season_open_data.h"
#include "game/framework/prelude.h"
#include "game/shop/rewards/reward_item_cell_v1.h"
#include "game/shop/vip/add_sliver_coin_anim.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// A gift that is there at once, and a second one in a soap bubble, which bursts for an advert.
class PassFreeBonusRewardDialog : public BaseDialog
{
    FIELDS(PassFreeBonusRewardDialog, BaseDialog, panel, topBar, bottomButtons, freeItem, bonusItem, bubble,
           bubbleBreak, lock, fakeMatchEntrance, coinCellIcon, diamondCellIcon, addSliverCoinAnim)
    ACTIONS(ClickClaim, ClickUnlock, ClickBecomeVip)
protected:
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    void ClickClaim();
    void ClickUnlock();
    void ClickBecomeVip();

    void TakeFree();
    void TakeBoth();
    Routine BurstBubble();
    void FlyAway();
    void Fly(const RewardItemCellV1& from, int32_t debt, const Action<>& landed) const;

    Ref<Object> panel, topBar, bottomButtons, bubble, bubbleBreak;
    Ref<RewardItemCellV1> freeItem, bonusItem;
    Ref<Animator> lock;
    Ref<Object> fakeMatchEntrance, coinCellIcon, diamondCellIcon; // where the gifts fly to
    Ref<AddSliverCoinAnim> addSliverCoinAnim;

    PassFreeBonusRewardData data;
    bool isTaken = false;
    int32_t freeDebt = 0, bonusDebt = 0; // 0: none
};

} // namespace NerioGame
