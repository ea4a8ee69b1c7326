/*
 * Runs the chest after a hard level, from its fall to the coins flying off. Both heaps are first
 * booked as debts and paid when their coins land, or in OnClose if that comes earlier, so the
 * animations never decide whether the player gets them. The routines follow one another: Fall ends
 * with the tap prompt, OpenBox with the buttons, and FreeBonus with FlyAway, whose last flight
 * closes the dialog. A bonusDebt of 0 means that the bonus hasn't been unlocked.
 */
#include "game/events/lucky_chest/lucky_chest_box_dialog.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/core/lease.h"
#include "engine/tween/tweens.h"
#include "game/data/sound_extension.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/rewards/claim.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/trails/effect_move_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(LuckyChestBoxDialog);

namespace {

constexpr int landsSound = 3013, opensSound = 3014, lockSound = 3015;

// By the level's difficulty. Even harder levels use the last one.
constexpr LuckyChestReward rewards[] = {{50, 100}, {50, 100}};
const LuckyChestReward& RewardOf(int kind)
{
    // Kind 1 takes the first entry, and every other value the second.
    return rewards[kind == 1 ? 0 : 1];
}

Claim Coins(std::string_view source, int coins)
{
    return {source, {{Constant::Item::Coin, "", coins}}};
}

int32_t OweBonus(int coins)
{
    return Coins("hard_level_reward_ad", coins).Owe();
}

bool IsMember()
{
    return GlobalVipDataManager::Instance().IsMember(VipLevel::CrownVIP);
}

} // namespace

int32_t LuckyChestBoxDialog::OweFreeHeap(int kind, int32_t debt)
{
    // The number from the win goes into the claim, and the number that Owe returns is the one to
    // pay later.
    return Coins("hard_level_reward_free", RewardOf(kind).freeRewarCount).Owed(debt).Owe();
}

void LuckyChestBoxDialog::OnInit(const Any& userData)
{
    BaseDialog::OnInit(userData);
    // The resting places are noted before DropIn moves the heaps to their starts, as they are its
    // targets.
    freePlace = freeHeap->Rect()->Position();
    bonusPlace = bonusHeap->Rect()->Position();
}

void LuckyChestBoxDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    // Opened without data, the chest counts as kind 1 with no debt and no close action set.
    data = userData.Or(LevelSuccessPendingItem());
    reward = RewardOf(data.RewardKey);
    freeDebt = OweFreeHeap(data.RewardKey, data.debt);
    bonusDebt = 0;
    // Someone who joins while the chest is open sees the advert signs vanish at once.
    AddEventListener(Constant::Event::OnBuyVipSuccess, Bind(this, &LuckyChestBoxDialog::RefreshVip));
    ResetView();
    RefreshVip();
    StartRoutine(Fall());
}

void LuckyChestBoxDialog::OnClose(bool isShutdown, const Any& userData)
{
    topBar->SetActive(false);
    BaseDialog::OnClose(isShutdown, userData);
    StopRoutines();
    // At shutdown neither the debts are paid nor the close action called.
    if (isShutdown) return;
    // A landed flight has already paid its number, and bonusDebt may be 0, so Pay has to put up
    // with both.
    for (int32_t debt : {freeDebt, bonusDebt}) ProxyManager::owedProxy()->Pay(debt); // closed before all had landed
    std::exchange(data.CloseAction, {})();
}

void LuckyChestBoxDialog::ResetView()
{
    for (auto& hidden : {rewardPanel, openBoxEffect, bubbleBreakEffect, bottomBtns, boxFallEffect, boxMask, boxLight,
                         dropLight, tapToOpen, topBar})
        hidden->SetActive(false);
    // FreeBonus switches off the lock and the bubble, so a chest that opens again needs them back.
    lock->Owner().SetActive(true);
    bubble->SetActive(true);
    txtFree->SetText(Format("+{0}", reward.freeRewarCount));
    txtBonus->SetText(Format("+{0}", reward.adBonusCount));
    std::string take = GameEntry::Localization()->Get("92211");
    txtClaim->SetText(Format(take, reward.freeRewarCount));
    // The claim button names the free coins, 50, and this one both heaps together, 50 + 100 = 150.
    txtUnlock->SetText(Format(take, reward.freeRewarCount + reward.adBonusCount));
}

// Members of the Crown Club need no advert.
void LuckyChestBoxDialog::RefreshVip()
{
    bool isFree = IsMember();
    goldVipIcon->SetActive(isFree);
    adIcon->SetActive(!isFree);
    adNote->SetActive(!isFree);
    vipTip->SetActive(GlobalVipDataManager::Instance().Enable() && !isFree);
    Edges padding = unlockRow->Padding();
    padding.left = padding.right = isFree ? 20 : 27;
    unlockRow->SetPadding(padding);
}

void LuckyChestBoxDialog::ClickGoldVipIcon()
{
    GlobalVipDataManager::Instance().ShowCrownClub();
}

// --- The chest

Routine LuckyChestBoxDialog::Fall()
{
    giftBox->Play("diaoluo");
    co_await Seconds(0.3f);
    SoundExtension::PlaySound(landsSound);
    boxFallEffect->SetActive(true);
    co_await Seconds(0.2f);
    boxLight->SetActive(true);
    co_await Seconds(0.5f);
    giftBox->Play("idle");
    // The prompt comes 1 s after the fall began, so the chest can't be tapped in mid-air.
    tapToOpen->SetActive(true);
}

void LuckyChestBoxDialog::ClickTapToOpen()
{
    // Hidden first, so that a second tap can't start OpenBox twice.
    tapToOpen->SetActive(false);
    StartRoutine(OpenBox());
}

Routine LuckyChestBoxDialog::OpenBox()
{
    giftBox->Play("open lihe");
    co_await Seconds(0.2f);
    boxLight->SetActive(false);
    co_await Seconds(0.8f);
    SoundExtension::PlaySound(opensSound);
    for (auto& light : {openBoxEffect, dropLight, boxMask}) light->SetActive(true);
    co_await Seconds(0.1f);
    rewardPanel->SetActive(true);
    DropIn(*freeHeap, *freeStart, freePlace);
    DropIn(*bonusHeap, *bonusStart, bonusPlace);
    // As long as DropIn takes, so the buttons come when the heaps have settled, 1.6 s after the
    // tap.
    co_await Seconds(0.5f);
    bottomBtns->SetActive(true);
}

void LuckyChestBoxDialog::DropIn(Object& heap, const Object& start, Vec2 place)
{
    constexpr float seconds = 0.5f;
    heap.Rect()->SetPosition(start.Rect()->Position());
    heap.SetLocalScale(0.5f);
    AnchorPositionTo(heap, place, seconds).Ease(Ease::OutBack);
    ScaleTo(heap, 1, seconds);
}

// --- What is taken

void LuckyChestBoxDialog::ClickUnlockBonus()
{
    if (IsMember()) {
        StartRoutine(FreeBonus());
        return;
    }
    // Whoever has watched it gets the bonus, also when the chest has closed meanwhile.
    auto& adverts = BusinessManager::Instance();
    // The dialog may be gone when the advert ends, so the lambda holds a lease to ask for it and
    // its own copy of the coins.
    auto rewarded = [dialog = Lease<LuckyChestBoxDialog>(this), coins = reward.adBonusCount] {
        if (dialog)
            dialog->OnAdvertRewarded();
        else
            ProxyManager::owedProxy()->Pay(OweBonus(coins));
    };
    // Bound to the advert manager and not to the dialog, as the callback must still come after the
    // dialog has gone.
    adverts.ShowRewardedAD("tu_lucky_chest_unlock_bonus_r", Bind(&adverts, rewarded));
}

void LuckyChestBoxDialog::OnAdvertRewarded()
{
    StartRoutine(FreeBonus());
    addSliverCoinAnim->ShowForAdvert();
}

Routine LuckyChestBoxDialog::FreeBonus()
{
    // Booked before the first wait, so closing during the animation still pays the bonus through
    // OnClose. The check keeps a second run from booking it twice.
    if (bonusDebt == 0) bonusDebt = OweBonus(reward.adBonusCount);
    bottomBtns->SetActive(false);
    lock->Play("open");
    SoundExtension::PlaySound(lockSound);
    co_await Seconds(0.5f);
    bubble->SetActive(false);
    bubbleBreakEffect->SetActive(true);
    co_await Seconds(0.2f);
    lock->Owner().SetActive(false);
    FlyAway();
}

void LuckyChestBoxDialog::FlyAway()
{
    bottomBtns->SetActive(false);
    topBar->SetActive(true);
    // Exactly one flight is the last: the free heap if it flies alone, or else the bonus.
    Fly(freeDebt, freeHeap, bonusDebt == 0);
    if (bonusDebt > 0) Fly(bonusDebt, bonusHeap, true);
}

void LuckyChestBoxDialog::Fly(int32_t debt, Ref<Object> heap, bool isLast)
{
    auto landed = [debt, isLast, dialog = Lease<LuckyChestBoxDialog>(this)] {
        // Paid first and without asking for the dialog, which only matters for closing.
        ProxyManager::owedProxy()->Pay(debt);
        if (dialog && isLast) dialog->Close(true);
    };
    // Bound to the proxy, so the payment doesn't hang on the dialog's life.
    EffectMoveManager::ShowCoinAnimation(heap, coinIcon, false, Bind(ProxyManager::owedProxy().Get(), landed));
}

} // namespace NerioGame
