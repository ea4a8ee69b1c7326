/*
 * Opens the shop on a tap and keeps the red point up to date while the entrance is active.
 */
#include "game/shop/store/iap_home_entrance.h"

#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/store/shop_dialog.h"
#include "game/shop/store/shop_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(IAPHomeEntrance);

void IAPHomeEntrance::Activated()
{
    listening.To(Constant::Event::RefreshRedDot, Bind(this, &IAPHomeEntrance::Refresh));
    // Events sent while it was inactive went unheard, so the point is set anew.
    Refresh();
    AnalyticsRecorder::RecordShopEntranceAction("show");
}

void IAPHomeEntrance::Refresh()
{
    // It goes with the first diamonds taken, even if more can be had for adverts.
    redPoint->SetActive(ShopManager::Instance().FreeDiamondsTaken() == 0);
}

void IAPHomeEntrance::ClickBtn()
{
    constexpr int fromHome = 106;
    UIExtension::OpenUIForm(UIFormType::ShopDialog, ShopDialog::Data{.SourceType = fromHome});
    AnalyticsRecorder::RecordShopEntranceAction("click");
}

} // namespace NerioGame
