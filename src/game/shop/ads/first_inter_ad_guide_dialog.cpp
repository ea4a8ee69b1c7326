/*
 * Opens the notice about the first advert and, when it closes, runs the callback it was opened
 * with.
 */
#include "game/shop/ads/first_inter_ad_guide_dialog.h"

#include "game/shop/store/shop_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(FirstInterAdGuideDialog);

void FirstInterAdGuideDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(Data());
}

void FirstInterAdGuideDialog::ClickRemoveADS()
{
    UIExtension::OpenUIForm(UIFormType::RemoveADSOfferDialog, {}, false); // over this one
}

void FirstInterAdGuideDialog::OnClose(bool isShutdown, const Any& userData)
{
    BaseDialog::OnClose(isShutdown, userData);
    Data closed = std::exchange(data, {});
    // A purchase can be made while this is open, and then the advert must not follow; nor may it
    // at shutdown.
    if (!isShutdown && !ShopManager::Instance().HasPurchasedNoAds()) closed.closeCallback();
}

} // namespace NerioGame
