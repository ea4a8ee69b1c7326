/*
 * Unlocks a look for diamonds or an advert and tells the opener which it was. Diamonds are taken
 * at the tap and noted as a debt until their flight lands; both ways then end in Unlock, or in the
 * bare action if the dialog closed during an advert. The action is shared with the waiting advert
 * callback and emptied on first use, so the opener gets one answer. ShowingAnimation holds off all
 * three buttons during the flight.
 */
#include "game/shop/shortage/iap_task_unlock_dialog.h"

#include <string>
#include <utility>

#include "engine/core/lease.h"
#include "game/framework/proxy_manager.h"
#include "game/player/lock_task_diamond_proxy.h"
#include "game/player/owed_proxy.h"
#include "game/player/price.h"
#include "game/scenes/way.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/shop_dialog.h"
#include "game/ui/trails/effect_move_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(IAPTaskUnlockDialog);

static Price PriceOf(int32_t skin)
{
    return {ProxyManager::LockTaskDiamondProxy()->GetLockTaskDiamondCount(skin)};
}

void IAPTaskUnlockDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    Data = userData.As<IAPTaskUnlockDlgData>();
    // A new pointer for each opening: an advert begun in an earlier one keeps that one's action.
    unlocked = std::make_shared<Action<bool>>(Data.CloseAction);
    ShowingAnimation = false;
    if (Data.Sprite) MidImage->SetSprite(Data.Sprite);
    DiamondText->SetText(std::to_string(PriceOf(Data.SkinId).amount));
}

void IAPTaskUnlockDialog::OnDepthChanged(int uiGroupDepth, int depthInUIGroup)
{
    BaseDialog::OnDepthChanged(uiGroupDepth, depthInUIGroup);
    valueArea->ShowOver(Depth());
}

void IAPTaskUnlockDialog::OnClose(bool isShutdown, const Any& userData)
{
    valueArea->Leave();
    BaseDialog::OnClose(isShutdown, userData);
}

// Paid at the tap: the flight only shows it, and nothing else can be tapped meanwhile.
void IAPTaskUnlockDialog::ClickDiamondBtn()
{
    if (ShowingAnimation) return;
    Price price = PriceOf(Data.SkinId);
    // Take also tells whether there was enough. If not, the shop opens and no debt is noted.
    if (!price.Take()) {
        constexpr int fromLook = 100;
        UIExtension::OpenUIForm(UIFormType::ShopDialog,
                                ShopDialog::Data{.SourceType = fromLook, .position = {21, -34}});
        return;
    }
    refund = ProxyManager::owedProxy()->Owe({"task_unlocked", {{price.currency, "", price.amount}}});
    ShowingAnimation = true;
    AnalyticsRecorder::RecordDiamondSpend("clothing_choice", price.amount);
    AnalyticsRecorder::RecordDiamondUse("task_unlocked", price.amount);
    ProxyManager::LockTaskDiamondProxy()->AddLockTaskTimes();
    auto landed = [this, way = Way()] {
        way.End();
        // The debt must go once the look is handed out, or the player would get the diamonds back
        // as well.
        ProxyManager::owedProxy()->Forgive(refund);
        Unlock(true);
    };
    EffectMoveManager::ShowDiamondAnimation(valueArea->Diamonds(), DiamondIcon, true, Bind(this, landed));
}

void IAPTaskUnlockDialog::ClickAdBtn()
{
    if (ShowingAnimation) return;
    auto& adverts = BusinessManager::Instance();
    // Without the dialog the action is called directly. With diamonds in flight nothing happens
    // here, since their landing unlocks the look and reports true.
    auto rewarded = [dialog = Lease<IAPTaskUnlockDialog>(this), unlocked = unlocked] {
        if (!dialog)
            std::exchange(*unlocked, {})(false);
        else if (!dialog->ShowingAnimation)
            dialog->Unlock(false);
    };
    adverts.ShowRewardedAD("tu_task_unlock_r", Bind(&adverts, rewarded));
}

void IAPTaskUnlockDialog::ClickClose()
{
    if (!ShowingAnimation) Close();
}

void IAPTaskUnlockDialog::Unlock(bool forDiamonds)
{
    // Taken out before Close and called after it, so the opener's action runs when the dialog has
    // been told to close.
    auto action = std::exchange(*unlocked, {});
    Close();
    action(forDiamonds);
}

} // namespace NerioGame
