#include "game/events/lucky_chest/lucky_chest_box_dialog.h"

#include <utility>

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "game/data/sound_extension.h"
#include "game/events/common/claim.h"
#include "game/events/vip/global_vip_data_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/shop/ads/business_manager.h"
#include "game/ui/trails/effect_move_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(LuckyChestBoxDialog);

namespace {

constexpr int landsSound = 3013, opensSound = 3014, lockSound = 3015;

// By how hard the level was; harder ones are like the last.
constexpr LuckyChestReward rewards[] = {{50, 100}, {50, 100}};

bool IsMember()
{
    auto& clubs = GlobalVipDataManager::Instance();
    return clubs.HasOldVip() || clubs.hasNewVip;
}

} // namespace

void LuckyChestBoxDialog::OnInit(const Any& userData)
{
    BaseDialog::OnInit(userData);
    freePlace = freeHeap->Rect()->Position();
    bonusPlace = bonusHeap->Rect()->Position();
}

void LuckyChestBoxDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(LevelSuccessPendingItem());
    reward = data.RewardKey == 1 ? rewards[0] : rewards[1];
    isFreeTaken = isBonusTaken = false;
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
    auto next = std::exchange(data.CloseAction, {});
    if (!isShutdown) next();
}

void LuckyChestBoxDialog::ResetView()
{
    for (auto& hidden : {rewardPanel, openBoxEffect, bubbleBreakEffect, bottomBtns, boxFallEffect, boxMask, boxLight,
                         dropLight, tapToOpen, topBar})
        hidden->SetActive(false);
    lock->Owner().SetActive(true);
    bubble->SetActive(true);
    txtFree->SetText(Format("+{0}", reward.freeRewarCount));
    txtBonus->SetText(Format("+{0}", reward.adBonusCount));
    std::string take = GameEntry::Localization()->Get("92211");
    txtClaim->SetText(Format(take, reward.freeRewarCount));
    txtUnlock->SetText(Format(take, reward.freeRewarCount + reward.adBonusCount));
}

// Members of the Crown Club need no advert.
void LuckyChestBoxDialog::RefreshVip()
{
    auto& clubs = GlobalVipDataManager::Instance();
    bool isFree = clubs.Enable() && IsMember();
    goldVipIcon->SetActive(isFree);
    adIcon->SetActive(!isFree);
    adNote->SetActive(!isFree);
    vipTip->SetActive(clubs.Enable() && !IsMember());
    Edges padding = unlockRow->Padding();
    padding.left = padding.right = isFree ? 20 : 27;
    unlockRow->SetPadding(padding);
}

void LuckyChestBoxDialog::ClickGoldVipIcon()
{
    UIExtension::OpenUIForm(UIFormType::GoldVIPGuideDialog, {}, false);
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
    tapToOpen->SetActive(true);
}

void LuckyChestBoxDialog::ClickTapToOpen()
{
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

void LuckyChestBoxDialog::ClickClaim()
{
    GetReward(false);
}

void LuckyChestBoxDialog::ClickUnlockBonus()
{
    if (IsMember())
        StartRoutine(FreeBonus());
    else
        BusinessManager::Instance().ShowRewardedAD("tu_lucky_chest_unlock_bonus_r",
                                                   Bind(this, &LuckyChestBoxDialog::OnAdvertRewarded));
}

void LuckyChestBoxDialog::OnAdvertRewarded()
{
    if (Owner().IsActive()) StartRoutine(FreeBonus());
    if (GlobalVipDataManager::Instance().ShowAdRewardSliverTip())
        addSliverCoinAnim->ShowAnim(GlobalVipDataManager::AD_SLIVER_COIN);
}

Routine LuckyChestBoxDialog::FreeBonus()
{
    bottomBtns->SetActive(false);
    lock->Play("open");
    SoundExtension::PlaySound(lockSound);
    co_await Seconds(0.5f);
    bubble->SetActive(false);
    bubbleBreakEffect->SetActive(true);
    co_await Seconds(0.2f);
    lock->Owner().SetActive(false);
    GetReward(true);
}

void LuckyChestBoxDialog::GetReward(bool hasBonus)
{
    bottomBtns->SetActive(false);
    topBar->SetActive(true);
    if (!std::exchange(isFreeTaken, true)) Pay("hard_level_reward_free", reward.freeRewarCount, freeHeap, !hasBonus);
    if (hasBonus && !std::exchange(isBonusTaken, true))
        Pay("hard_level_reward_ad", reward.adBonusCount, bonusHeap, true);
}

void LuckyChestBoxDialog::Pay(std::string_view source, int coins, Ref<Object> heap, bool isLast)
{
    int32_t debt = Claim(source, {{Constant::Item::Coin, "", coins}}).Owe();
    auto landed = [debt, isLast, dialog = Ref(this)] {
        ProxyManager::owedProxy()->Pay(debt);
        if (dialog && isLast) dialog->Close(true);
    };
    EffectMoveManager::ShowCoinAnimation(heap, coinIcon, false, Bind(ProxyManager::owedProxy().Get(), landed));
}

} // namespace NerioGame
