#pragma once

#include <cstdint>

#include "engine/animation/animator.h"
#include "engine/ui/image.h"
#include "engine/ui/layout_group.h"
#include "engine/ui/text.h"
#include "game/events/lucky_chest/level_success_pending_item.h"
#include "game/shop/vip/add_sliver_coin_anim.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

struct LuckyChestReward
{
    int freeRewarCount = 0, adBonusCount = 0; // coins
};

// The chest after a hard level: it falls, the player taps it open, and takes one heap of coins, or both after an
// advert. It ends when the coins have landed.
class LuckyChestBoxDialog : public BaseDialog
{
    FIELDS(LuckyChestBoxDialog, BaseDialog, giftBox, tapToOpen, boxFallEffect, boxLight, openBoxEffect, dropLight,
           boxMask, rewardPanel, freeHeap, bonusHeap, freeStart, bonusStart, txtFree, txtBonus, bubble,
           bubbleBreakEffect, lock, bottomBtns, txtClaim, txtUnlock, unlockRow, adIcon, goldVipIcon, adNote, vipTip,
           topBar, coinIcon, addSliverCoinAnim)
    ACTIONS(ClickTapToOpen, ClickClaim, ClickUnlockBonus, ClickGoldVipIcon)
public:
    // What lies in it free of charge, for so hard a level: owed from the win on. Tells the debt's number.
    static int32_t OweFreeHeap(int kind, int32_t debt = 0);

    void ClickTapToOpen();
    void ClickClaim() { FlyAway(); }
    void ClickUnlockBonus();
    void ClickGoldVipIcon();

protected:
    void OnInit(const Any& userData) override;
    void OnOpen(const Any& userData) override;
    void OnClose(bool isShutdown, const Any& userData) override;

private:
    void ResetView();
    void RefreshVip();
    Routine Fall();
    Routine OpenBox();
    static void DropIn(Object& heap, const Object& start, Vec2 place);
    void OnAdvertRewarded();
    Routine FreeBonus();
    void FlyAway();
    void Fly(int32_t debt, Ref<Object> heap, bool isLast);

    Ref<Animator> giftBox;
    Ref<Object> tapToOpen; // the whole screen, while it may be tapped
    Ref<Object> boxFallEffect, boxLight, openBoxEffect, dropLight, boxMask;
    Ref<Object> rewardPanel, freeHeap, bonusHeap, freeStart, bonusStart; // the heaps come out of the chest
    Ref<Text> txtFree, txtBonus;
    Ref<Object> bubble, bubbleBreakEffect; // the bonus is in it
    Ref<Animator> lock;
    Ref<Object> bottomBtns;
    Ref<Text> txtClaim, txtUnlock;
    Ref<LayoutGroup> unlockRow;
    Ref<Object> adIcon, goldVipIcon, adNote, vipTip;
    Ref<Object> topBar, coinIcon;
    Ref<AddSliverCoinAnim> addSliverCoinAnim;

    LevelSuccessPendingItem data;
    LuckyChestReward reward;
    Vec2 freePlace{0}, bonusPlace{0};
    int32_t freeDebt = 0, bonusDebt = 0; // owed until they land; the second one from its advert on
};

} // namespace NerioGame
