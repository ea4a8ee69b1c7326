/*
 * Carries one purchase from the tap to the moment the garment or room is hers. Begin notes the
 * item on WardrobeManager, then pays at once or leads to a dialog or the shop; Take pays, and
 * Finish hands over what was bought. IsPaying on the manager is the lock that purchases share:
 * Take sets it, and both outcomes of the payment clear it. The callbacks hold copies of the
 * purchase, so the one Begin was called on need not live until the money has landed.
 */
#include "game/dressup/wardrobe_ui/wardrobe_purchase.h"

#include "engine/core/format.h"
#include "game/data/rows/dr_wardrobe.h"
#include "game/dressup/charm/wardrobe_charm_result.h"
#include "game/dressup/mixer/mix_and_match_skin_base_manager.h"
#include "game/dressup/wardrobe/wardrobe_manager.h"
#include "game/dressup/wardrobe_ui/dress_item.h"
#include "game/dressup/wardrobe_ui/entrance/wardrobe_money_tips_dialog.h"
#include "game/dressup/wardrobe_ui/wardrobe_dialog.h"
#include "game/framework/game_entry.h"
#include "game/services/analytics/currency_events.h"
#include "game/shop/store/shop_dialog.h"
#include "game/ui/trails/pay_with_flight.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

static Ref<WardrobeDialog> Dialog()
{
    return UIExtension::Get<WardrobeDialog>(UIFormType::WardrobeDialog);
}

Price WardrobePurchase::GetPrice() const
{
    using Item = Constant::Item;
    // Type 1 is paid in diamonds, 2 in coins, and any other value in money: a price of 300 with
    // type 2 becomes 300 coins.
    return {item.Price, item.PriceType == 1 ? Item::Diamond : item.PriceType == 2 ? Item::Coin : Item::Money};
}

bool WardrobePurchase::IsOwned() const
{
    auto& wardrobe = WardrobeManager::Instance();
    return (item.IsBackground ? wardrobe.GetUnlockBgState(item.Id) : wardrobe.GetUnlockPartState(item.Id)) == 1;
}

void WardrobePurchase::Begin(Ref<Object> from, Ref<Object> to) const
{
    constexpr int fromWardrobe = 110;
    auto& wardrobe = WardrobeManager::Instance();
    if (wardrobe.IsPaying) return;
    wardrobe.dressItemData = item;
    wardrobe.dressdRWardrobe = row;
    Price price = GetPrice();
    if (price.IsCovered()) return Take(from, to);
    if (price.currency == Constant::Item::Money) return WardrobeMoneyTipsDialog::Open();
    ShopDialog::Data shop;
    shop.SourceType = fromWardrobe;
    // When the shop closes the purchase is tried once more, whatever was done there. Retry gives
    // up quietly if the price still isn't covered, so the shop doesn't open again in a circle.
    shop.CloseAction = Bind(&wardrobe, [purchase = *this] { purchase.Retry(); });
    shop.PurchaseSuccessDialogEnterMutexQueue = false;
    UIExtension::OpenUIForm(UIFormType::ShopDialog, shop);
}

void WardrobePurchase::Retry() const
{
    // Time has passed since Begin, so its checks no longer hold: another payment may be under way,
    // or the item may have become hers.
    if (!WardrobeManager::Instance().IsPaying && !IsOwned() && GetPrice().IsCovered()) Take(nullptr, nullptr);
}

void WardrobePurchase::Take(Ref<Object> from, Ref<Object> to) const
{
    auto& wardrobe = WardrobeManager::Instance();
    wardrobe.IsPaying = true;
    auto paid = [&wardrobe, purchase = *this] {
        wardrobe.IsPaying = false;
        purchase.Finish();
    };
    // Without this a payment that falls short would leave IsPaying set, and Begin would turn down
    // the purchases after it.
    auto fellShort = [&wardrobe] { wardrobe.IsPaying = false; };
    PayWithFlight(GetPrice(), from, to, Bind(&wardrobe, paid), Bind(&wardrobe, fellShort),
                  Bind(&wardrobe, [purchase = *this] { return purchase.IsOwned(); }));
}

void WardrobePurchase::Finish() const
{
    if (GetPrice().currency == Constant::Item::Money)
        AnalyticsRecorder::RecordCashUse(item.Price, WardrobeManager::Instance().ShowCharcterId, item.Id);
    if (item.IsBackground)
        FinishRoom();
    else
        FinishPart();
}

void WardrobePurchase::FinishRoom() const
{
    auto& wardrobe = WardrobeManager::Instance();
    wardrobe.UpdateBgState(item.Id);
    wardrobe.UpdateSelectBg(item.Id);
    // The room is recorded and selected by now. If the cell has gone or shows something else,
    // there is nothing left to redraw or click.
    if (!cell || !cell->Shows(item)) return;
    cell->UpdteData(cell->Datas);
    if (auto dialog = Dialog()) dialog->ClickBgItem(cell);
}

void WardrobePurchase::FinishPart() const
{
    auto& wardrobe = WardrobeManager::Instance();
    wardrobe.UpdatePartOwnState(item.Id);
    // Row must be set for a part; rooms never get here.
    wardrobe.PurchaseSkin(*row);
    wardrobe.RecordCharacterSkin(row->CharacterID, row->Part, row->Id);
    if (auto her = wardrobe.curCharacter) her->ConfirmWardrobeSkin(her->characterID);
    if (cell && cell->Shows(item)) cell->UpdteData(cell->Data);
    if (auto dialog = Dialog()) {
        std::string charm = GameEntry::Localization()->Get("20214");
        dialog->wardrobeCharmResult->ShowText(Format("{0} +{1}", charm, row->Charm));
    }
}

} // namespace NerioGame
