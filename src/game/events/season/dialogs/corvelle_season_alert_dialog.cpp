/*
 * Shows the whole ladder and a price while a clock refreshes the countdown every second. OnOpen
 * fills everything from the data it is given, Tick ends the dialog when the last minutes are over,
 * and ClickBuy closes it before the purchase starts, so the purchase must not depend on the dialog
 * any more.
 */
#include "game/events/season/dialogs/corvelle_season_alert_dialog.h"

#include "game/events/season/corvelle_season_manager.h"
#include "game/framework/event_manager.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/local_price_data.h"

namespace NerioGame {

REGISTER_TYPE(CorvelleSeasonAlertDialog);

void CorvelleSeasonAlertDialog::OnInit(const Any& userData)
{
    BaseDialog::OnInit(userData);
    gifts.Init(cell, content, true);
}

void CorvelleSeasonAlertDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.As<IAPSubscriptVipDialogData>();
    whenClosed = data.OnCloseAction;
    // Off until ScrollToTop has placed the list, so that no leftover movement carries it away.
    scroll->inertia = false;
    clock = StartTimer(this, 1, Bind(this, &CorvelleSeasonAlertDialog::Tick), {.loops = true, .realTime = true});
    buyText->SetText(LocalPriceData::Of(*data.VipReward).price_string);

    gifts.ShowEach(CorvelleSeasonManager::Instance().PassRewards(), [](auto& gift, const SeasonStep& step) {
        gift.CanHandleClick = false;
        gift.Refresh(step, 0);
    });
    // Shows the countdown without waiting a second. It may close the dialog at once, so it comes
    // last.
    Tick();
}

// Closes the dialog once the season is over, so that nobody buys a pass that has ended. It may have waited for long
// before it opened.
void CorvelleSeasonAlertDialog::Tick()
{
    countdown->SetText(CorvelleSeasonManager::Instance().CurrentCDFormat());
    if (!CorvelleSeasonManager::Instance().IsAboutToEnd()) Close();
}

void CorvelleSeasonAlertDialog::AfterScaleAnimation(const Any& userData)
{
    BaseDialog::AfterScaleAnimation(userData);
    StartRoutine(ScrollToTop());
}

Routine CorvelleSeasonAlertDialog::ScrollToTop()
{
    // Gives the new cells a frame to be laid out; only then does position 1, the top, fit the
    // content.
    co_await NextFrame();
    scroll->SetPositionY(1);
    scroll->inertia = true;
}

void CorvelleSeasonAlertDialog::OnClose(bool isShutdown, const Any& userData)
{
    clock.Cancel();
    BaseDialog::OnClose(isShutdown, userData);
}

void CorvelleSeasonAlertDialog::ClickBuy()
{
    constexpr int32_t fromReminder = 112;
    // The season may have ended since the last tick.
    if (!CorvelleSeasonManager::Instance().IsAboutToEnd()) return Close();
    auto& business = BusinessManager::Instance();
    // Holds its own copy of the action and is bound to the business manager, because the dialog is
    // closed by the time it runs.
    auto bought = [done = data.PurchaseSuccessAction] {
        done();
        EventManager::Instance().NotifyEvent(Constant::Event::VipSubscriptOrGetVipDialyReward);
    };
    auto offer = data;
    Close();
    business.BuyProduct(offer.VipReward->PurchaseId, Bind(&business, bought), fromReminder, {},
                        offer.PurchaseSuccessCloseAction, offer.PurchaseSuccessDialogEnterMutexQueue);
}

} // namespace NerioGame
