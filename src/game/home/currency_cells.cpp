/*
 * Ties each kind of cell to one balance in the player's model and one change event, so that the
 * shared base can draw them all alike. Activation subscribes and draws once, and each later event
 * draws again. A tap goes through the base to the shop, with a number for its source, except for
 * money, which has its own tips dialog.
 */
#include "game/home/currency_cells.h"

#include "game/dressup/wardrobe_ui/entrance/wardrobe_money_tips_dialog.h"
#include "game/framework/constant.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/home/main_page_ui.h"
#include "game/player/user_proxy.h"
#include "game/shop/store/shop_dialog.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CoinCurrentCell);
REGISTER_TYPE(DiamondCurrentCell);
REGISTER_TYPE(CrystalCurrentCell);
REGISTER_TYPE(MoneyCurrentCell);

using Event = Constant::Event;

void CurrencyCell::Activated()
{
    listening.To(changed, Bind(this, &CurrencyCell::Refresh));
    // The event reports only later changes, so the present balance has to be drawn here.
    Refresh();
}

void CurrencyCell::Refresh()
{
    Txt->SetText(std::to_string(ProxyManager::userProxy()->Model().*balance));
}

void CurrencyCell::OpenShop(int source) const
{
    // There may be no main page, and then there is no skin view to close.
    if (auto mainPage = MainPageUI::Current()) mainPage->CloseSkinView();
    ShopDialog::Data data;
    data.SourceType = source;
    data.PurchaseSuccessDialogEnterMutexQueue = PurchaseSuccessDialogEnterMutexQueue;
    UIExtension::OpenUIForm(UIFormType::ShopDialog, data);
}

CoinCurrentCell::CoinCurrentCell() : CurrencyCell(&UserModel::CoinCount, Event::UserDataCoinChangeNotify) {}

void CoinCurrentCell::ClickAddCoinBtn()
{
    OpenShop(106);
}

DiamondCurrentCell::DiamondCurrentCell() : CurrencyCell(&UserModel::DiamondCount, Event::UserDataDiamondChangeNotify) {}

void DiamondCurrentCell::OnClickAddDiamond()
{
    OpenShop(1);
}

CrystalCurrentCell::CrystalCurrentCell() : CurrencyCell(&UserModel::CrystalCount, Event::UserDataCrystalChangeNotify) {}

MoneyCurrentCell::MoneyCurrentCell() : CurrencyCell(&UserModel::MoneyCount, Event::UserDataMoneyChangeNotify) {}

void MoneyCurrentCell::OnClickAddMoney()
{
    WardrobeMoneyTipsDialog::Open();
}

} // namespace NerioGame
