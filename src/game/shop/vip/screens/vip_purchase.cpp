/*
 * Shows the price of the Crown Club and starts its purchase. Activated fills the price texts from
 * the product in GlobalVipDataManager, and ShowLook swaps the blue and green buttons. Buy passes
 * BusinessManager two callbacks: one that runs the owner's onBought, and Welcome, which opens the
 * success dialog. The remaining clicks open the terms and policy pages in the browser.
 */
#include "game/shop/vip/screens/vip_purchase.h"

#include "device/browser.h"
#include "engine/core/format.h"
#include "game/framework/constant.h"
#include "game/framework/game_entry.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/local_price_data.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/shop/vip/screens/vip_subscribe_success_dialog.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(VipPurchase);

// Welcomes the new member, after the other dialogs of the purchase.
static void Welcome()
{
    UIExtension::OpenUIForm(UIFormType::VipSubscribeSuccessDialog,
                            *GlobalVipDataManager::Instance().GetVipLevelData(VipLevel::CrownVIP));
}

void VipPurchase::Activated()
{
    auto product = GlobalVipDataManager::Instance().VIpShopData;
    // Without a product the texts stay as they are, and Buy does nothing either.
    if (!product) return;
    auto price = LocalPriceData::Of(*product);
    // The old price shows only when it is higher: 10 against 5 shows it, 5 against 5 leaves the
    // text empty.
    bool isCheaper = product->OriginPrice > product->Price;
    txtPrice->SetText(price.price_string);
    txtOriginPrice->SetText(
        isCheaper ? Format("{0} {1}", GameEntry::Localization()->Get("92118"), price.original_price_string) : "");
}

void VipPurchase::Buy()
{
    constexpr int32_t clubs = 8;
    auto& manager = GlobalVipDataManager::Instance();
    if (!manager.VIpShopData || manager.hasNewVip) return;
    VipSubscribeSuccessDialog::ReadAhead(VipLevel::CrownVIP);
    // onBought is read when this runs, not now, so a handler set in the meantime counts.
    auto bought = [this](const std::string&) { onBought(); };
    BusinessManager::Instance().BuyProduct(manager.VIpShopData->PurchaseId, Bind(this, bought), clubs, {}, &Welcome,
                                           true);
}

void VipPurchase::ShowLook(bool blue)
{
    // Exactly one button is active, and both price texts change style with it.
    btnBuyBlue->SetActive(blue);
    btnBuyGreen->SetActive(!blue);
    for (auto& price : {txtPrice, txtOriginPrice}) price->SetStyle(blue ? "on-sky" : "on-green");
}

void VipPurchase::OnTermOfUseClick()
{
    device::Browser::Current().Open(Constant::Config::URL_Terms_Of_Use());
}

void VipPurchase::OnSubcriptionTermClick()
{
    device::Browser::Current().Open(Constant::Config::URL_User_Agreement());
}

void VipPurchase::OnPrivayPolicyClick()
{
    device::Browser::Current().Open(Constant::Config::URL_Privacy_Policy());
}

} // namespace NerioGame
