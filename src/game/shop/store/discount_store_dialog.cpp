/*
 * Shows the first limited offer and sells it. OnOpen fills the offer cell and gives it
 * OnPurchaseClick as its sell action; when the purchase calls back, the dialog closes and then
 * SalesDialogPurchased is sent.
 */
#include "game/shop/store/discount_store_dialog.h"

#include "game/framework/event_manager.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/dog_entrance.h"
#include "game/shop/store/purchase_guide_state.h"
#include "game/shop/store/shop_manager.h"

namespace NerioGame {

REGISTER_TYPE(DiscountStoreDialog);

void DiscountStoreDialog::OnOpen(const Any& userData)
{
    constexpr int fromHere = 9;
    BaseDialog::OnOpen(userData);
    data = userData.Or(Data());
    // Set before the early Close below, so it is in place even when there is no offer.
    whenClosed = data.OnClose;
    if (data.CountGuideShow) PurchaseGuideState::Instance().CountShow();
    auto offers = ShopManager::Instance().GetFirstLimitedProduct();
    // The rest needs a row, so without an offer the dialog closes before anything is filled in or
    // reported as shown.
    if (offers.empty()) return Close();
    row = offers.front();
    offer->sell = Bind(this, &DiscountStoreDialog::OnPurchaseClick);
    offer->RefreshUI(*row);
    // An offer without a discount text gets no empty bubble.
    tips->SetActive(!row->DiscountStringPopup.empty());
    tipsText->SetText(row->DiscountStringPopup);
    AnalyticsRecorder::RecordDiscountStoreAction("show", row->PurchaseId, data.SourceType);
    AnalyticsRecorder::RecordNewPlayerGiftSource(fromHere);
    LetDogPeep(*dog, 130, 208, *bubbleTips);
}

void DiscountStoreDialog::OnPurchaseClick()
{
    auto bought = [this](const std::string&) {
        Close();
        EventManager::Instance().NotifyEvent(Constant::Event::SalesDialogPurchased);
    };
    BusinessManager::Instance().BuyProduct(row->PurchaseId, Bind(this, bought), data.SourceType, {}, {}, true);
}

} // namespace NerioGame
