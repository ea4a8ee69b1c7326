/*
 * Offers the game without adverts, with the price and goods of one shop row that is fetched on
 * opening and used again for the purchase. What a purchase changes outside the dialogs is
 * registered once as an effect, apart from the buttons; OnBought only closes dialogs.
 */
#include "game/shop/ads/remove_ads_offer_dialog.h"

#include "engine/core/format.h"
#include "game/framework/amount_text.h"
#include "game/framework/event_manager.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/local_price_data.h"
#include "game/shop/store/purchase_effect.h"
#include "game/shop/store/shop_manager.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(RemoveADSOfferDialog);

static const PurchaseEffect takesAdvertsAway(ShopType::RemoveAds, [](const DRShop&) {
    BusinessManager::Instance().DestoryBanner();
    EventManager::Instance().NotifyEvent(Constant::Event::RemoveAdsOfferPurchased);
});

void RemoveADSOfferDialog::OnOpen(const Any& userData)
{
    constexpr int moves = 4;
    BaseDialog::OnOpen(userData);
    whenClosed = userData.Or(Data()).closeCallback;
    // ShowPrice and OnBuyClick read this row, so it has to be there before either runs.
    shopData = ShopManager::Instance().GetRemoveAdsOfferRow();
    ShowPrice();
    if (!shopData->DiscountStringPopup.empty()) tipsTxt->SetText(shopData->DiscountStringPopup);
    auto goods = ShopManager::ParseRewardString(shopData->Reward);
    // Only the first reward is shown as coins; if the string yields none, the text stays as it
    // was.
    if (goods && !goods->empty()) txtCoinCount->SetText(AmountText(goods->front().rewardNum));
    txtMove->SetText(Format("+{0}", moves));
}

void RemoveADSOfferDialog::ShowPrice()
{
    auto price = LocalPriceData::Of(*shopData);
    txtPrice->SetText(price.price_string);
    txtOriginPrice->SetText(price.original_price_string);
    // The old price shows only when it is higher; equal prices hide it.
    oldPrice->SetActive(shopData->OriginPrice > shopData->Price);
}

void RemoveADSOfferDialog::OnBuyClick()
{
    constexpr int32_t fromOffer = 13;
    BusinessManager::Instance().BuyProduct(shopData->PurchaseId, Bind(this, &RemoveADSOfferDialog::OnBought),
                                           fromOffer);
}

// Once it is bought, neither the offer nor the notice about adverts is needed.
void RemoveADSOfferDialog::OnBought()
{
    Close();
    UIExtension::CloseUIForm(UIFormType::FirstInterAdGuideDialog);
}

void RemoveADSOfferDialog::OnClickBecomeVip()
{
    GlobalVipDataManager::Instance().ShowCrownClub();
}

} // namespace NerioGame
