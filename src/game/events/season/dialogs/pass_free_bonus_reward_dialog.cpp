/*
 * Shows a step's free gift beside its bonus gift and hands over the free one for a tap, or both
 * after an advert. Taking a gift marks it claimed with the season and records it as a debt, whose
 * number the dialog keeps. FlyAway then sends the icons towards their counters; each landing pays
 * its debt, and the last flight closes the dialog. Closing early therefore costs the player
 * nothing that was taken, because OnClose pays the numbers kept.
 */
#include "game/events/season/dialogs/pass_free_bonus_reward_dialog.h"

#include <utility>

#include "game/events/season/corvelle_season_manager.h"
#include "game/events/season/ladder/corvelle_season_reward.h"
#include "game/framework/constant.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/rewards/claim.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/trails/effect_move_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(PassFreeBonusRewardDialog);

void PassFreeBonusRewardDialog::OnOpen(const Any& userData)
{
    data = userData.As<PassFreeBonusRewardData>();
    isTaken = false;
    freeDebt = bonusDebt = 0;
    topBar->SetActive(false);
    bubbleBreak->SetActive(false);
    for (auto& shown : {panel, bottomButtons, bubble, Ref<Object>(lock->Owner())}) shown->SetActive(true);
    lock->Play("idle");
    freeItem->Refresh(*data.gradeReward->free_reward, false);
    bonusItem->Refresh(*data.gradeReward->bonus_reward, false);
    BaseDialog::OnOpen(userData);
}

// Rewards that are still flying are given at once.
void PassFreeBonusRewardDialog::OnClose(bool isShutdown, const Any& userData)
{
    // An advert that ends after this finds isTaken set and goes through TakeBonus instead of the
    // closed dialog.
    isTaken = true;
    topBar->SetActive(false);
    BaseDialog::OnClose(isShutdown, userData);
    if (isShutdown) return;
    // Landing pays a debt and then closes the dialog, so Pay gets the same number here a second
    // time, and 0 for a gift that was not taken.
    for (int32_t debt : {freeDebt, bonusDebt}) ProxyManager::owedProxy()->Pay(debt);
    // The callback is moved out of data before it runs, so one opening cannot call it twice.
    std::exchange(data.onClosed, {})();
}

void PassFreeBonusRewardDialog::ClickBecomeVip()
{
    GlobalVipDataManager::Instance().ShowCrownClub();
}

// --- Both gifts are owed from the moment on in which they are earned.

static int32_t Owe(const RewardItem& reward)
{
    return Claim("pass_free_bonus_reward", {reward}).Owe();
}

void PassFreeBonusRewardDialog::TakeFree()
{
    isTaken = true;
    bottomButtons->SetActive(false);
    Season().ClaimFreeReward(data.gradeReward->grade);
    freeDebt = Owe(*data.gradeReward->free_reward);
}

void PassFreeBonusRewardDialog::ClickClaim()
{
    if (isTaken) return;
    TakeFree();
    FlyAway();
}

// The advert's reward may come when the player has taken the first gift and gone on.
void PassFreeBonusRewardDialog::ClickUnlock()
{
    auto reward = [dialog = Ref(this), step = data.gradeReward] {
        // The dialog may by now be gone, closed, or open for another step. The captured step keeps
        // the bonus with the step the advert was watched for.
        if (dialog && !dialog->isTaken && dialog->data.gradeReward == step)
            dialog->TakeBoth();
        else
            CorvelleSeasonReward::TakeBonus(step);
    };
    BusinessManager::Instance().ShowRewardedAD(bonusAdvert, Bind(&Season(), reward));
}

void PassFreeBonusRewardDialog::TakeBoth()
{
    TakeFree();
    Season().ClaimBonusReward(data.gradeReward->grade);
    bonusDebt = Owe(*data.gradeReward->bonus_reward);
    addSliverCoinAnim->ShowForAdvert();
    // Both debts are recorded before the animation starts, so closing during its 1.15 seconds
    // still pays them.
    StartRoutine(BurstBubble());
}

Routine PassFreeBonusRewardDialog::BurstBubble()
{
    constexpr int lockOpens = 3015;
    lock->Play("open");
    PlayUISound(lockOpens);
    co_await Seconds(0.5f);
    bubble->SetActive(false);
    bubbleBreak->SetActive(true);
    co_await Seconds(0.2f);
    lock->Owner().SetActive(false);
    co_await Seconds(0.45f);
    FlyAway();
}

// --- The way to their counters

void PassFreeBonusRewardDialog::FlyAway()
{
    topBar->SetActive(true);
    auto close = Bind(this, [this] { Close(); });
    // One flight alone may close the dialog: the free gift's when there is no bonus, otherwise the
    // bonus gift's, which starts second.
    Fly(*freeItem, freeDebt, bonusDebt == 0 ? close : Action<>());
    if (bonusDebt != 0) Fly(*bonusItem, bonusDebt, close);
    panel->SetActive(false);
}

void PassFreeBonusRewardDialog::Fly(const RewardItemCellV1& from, int32_t debt, const Action<>& landed) const
{
    constexpr float seconds = 0.8f;
    using Item = Constant::Item;
    using Move = EffectMoveManager;
    // Bound to the season and not to this dialog, as the payment must not depend on the dialog's
    // life.
    Action<> land = Bind(&Season(), [debt, landed] {
        ProxyManager::owedProxy()->Pay(debt);
        landed();
    });
    Ref<Object> icon = from.Icon();
    switch (from.itemData->rewardID) {
    case Item::Diamond: Move::ShowDiamondAnimation(icon, diamondCellIcon, false, land); break;
    case Item::Coin: Move::ShowCoinAnimation(icon, coinCellIcon, false, land); break;
    default:
        // When neither animation takes the icon, landing is called directly; otherwise the debt
        // would wait and the dialog would stay open.
        if (!Move::ShowBoosterAnim(icon, seconds, icon, true, land) &&
            !Move::ShowBoosterAnimInGame(icon, fakeMatchEntrance, seconds, icon, land))
            land();
    }
}

} // namespace NerioGame
