/*
 * Turns a paid purchase into goods, effects, reports and a dialog. `Complete` drops repeats, finds
 * the row and calls `Grant`, which writes down what is owed, marks the transaction and only then
 * gives the goods and runs the effect. Features plug in through static objects that fill the
 * tables at the top, keyed by the row's type. A purchase that no screen has asked for ends up in
 * `arrived`, which `ShowArrived` empties dialog by dialog.
 */
#include <algorithm>
#include <map>

#include "device/store.h"
#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/core/log.h"
#include "engine/core/main_thread.h"
#include "engine/io/preferences.h"
#include "game/framework/event_manager.h"
#include "game/framework/proxy_manager.h"
#include "game/framework/stored_record.h"
#include "game/player/item_manager.h"
#include "game/player/owed_proxy.h"
#include "game/player/puzzle_match_manager.h"
#include "game/scenes/procedure_base.h"
#include "game/scenes/way.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/services/analytics/user_arp_manager.h"
#include "game/shop/ads/inter_ad_proxy.h"
#include "game/shop/store/iap_manager.h"
#include "game/shop/store/local_price_data.h"
#include "game/shop/store/purchase_effect.h"
#include "game/shop/store/shop_manager.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/reward_data.h"
#include "game/ui/ui_extension.h"

// Grants what was paid for. All of it happens in one frame, and preferences are saved between frames, so a purchase is
// never half granted.
namespace NerioGame {

using device::Purchase;
using Goods = std::vector<RewardItem>;

// --- What features know of their products

namespace {

// There is one map for each function type, so effects and goods don't mix. It lives inside the
// function because static objects in other .cpp files fill it before main, in no fixed order; a
// global map might not exist yet.
template<class Function> std::map<int32_t, Function>& ByType()
{
    static std::map<int32_t, Function> functions;
    return functions;
}

// Built on first use for the same reason as the maps above.
std::vector<OwnProduct::Find>& OwnProducts()
{
    static std::vector<OwnProduct::Find> products;
    return products;
}

// A purchase with an order belongs to an `OwnProduct`, even if one of the shop's rows has the same id.
Ptr<DRShop> ProductOf(const Purchase& purchase)
{
    auto ofShop = ShopManager::Instance().FindByPurchaseId(purchase.productId);
    if (ofShop && purchase.order.empty()) return ofShop;
    // The first `find` that knows the product wins. If none does, the shop's row serves even a
    // purchase with an order.
    for (auto find : OwnProducts()) {
        if (auto own = find(purchase.productId, purchase.order)) return own;
    }
    return ofShop;
}

} // namespace

PurchaseEffect::PurchaseEffect(int32_t type, Function effect)
{
    // The last registration for a type replaces an earlier one.
    ByType<Function>()[type] = effect;
}

PurchaseGoods::PurchaseGoods(int32_t type, Function goods)
{
    ByType<Function>()[type] = goods;
}

OwnProduct::OwnProduct(Find find)
{
    OwnProducts().push_back(find);
}

// --- Each purchase once: the store may tell of one again that it has forgotten to forget.

namespace {

constexpr std::string_view grantedKey = "IAP_GRANTED";

std::vector<std::string> Granted()
{
    std::vector<std::string> transactions;
    ReadStored(grantedKey, transactions);
    return transactions;
}

bool IsGranted(const std::string& transaction)
{
    // The list is read from storage each time, so transactions of earlier runs count too.
    return std::ranges::count(Granted(), transaction) > 0;
}

void MarkGranted(const std::string& transaction)
{
    auto transactions = Granted();
    transactions.push_back(transaction);
    WriteStored(grantedKey, transactions);
}

// --- The goods are owed before they are given: should anything raise in between, the next start gives the rest.

constexpr std::string_view cause = "purchase";

// Debts with this cause are given out here, good by good, whether `Grant` pays them or a later
// start does. The cause must match the one that `Grant` writes into the debt.
const GivesOwed giving(cause, [](const Debt& from, const RewardItem& good) {
    ItemManager::Instance().GetReward(good, from.details, false);
});

// Both ends of a range belong to it: 300 and 320 give "propProduct", 321 gives "store". So does 0,
// which stands for a purchase without a request.
std::string SourceText(int32_t sourceType)
{
    struct Source
    {
        int32_t first, last;
        std::string_view text;
    };
    constexpr Source sources[] = {{9, 9, "sale_popup"}, {10, 10, "new_player_gift"}, {300, 320, "propProduct"}};
    for (auto& [first, last, text] : sources) {
        if (sourceType >= first && sourceType <= last) return std::string(text);
    }
    return "store";
}

// A type's own `PurchaseGoods` function decides alone; the row's reward and first gift are then
// ignored. Otherwise a gem pack that still has its first gift adds it to the diamonds: 500 with a
// `FirstGift` of 50 become 550, in one item.
Goods GoodsOf(const DRShop& row)
{
    auto& own = ByType<PurchaseGoods::Function>();
    if (auto goods = own.find(row.Type); goods != own.end()) return goods->second(row);
    Goods goods = ItemManager::Instance().RewardsIn(row.Reward);
    if (row.Type != ShopType::GemPack || !ShopManager::Instance().CanGetFirstGift(row.Id)) return goods;
    for (RewardItem& good : goods) {
        if (good.rewardID == Constant::Item::Diamond) good.rewardNum += row.FirstGift;
    }
    return goods;
}

Goods CrystalsOf(const DRShop& row)
{
    // Without the membership feature, or for a row that brings none, the list is empty and so is
    // the debt made from it.
    if (!GlobalVipDataManager::Instance().Enable() || row.Crystal <= 0) return {};
    return {{Constant::Item::Crystal, "", row.Crystal}};
}

void RunEffect(const DRShop& row)
{
    auto& effects = ByType<PurchaseEffect::Function>();
    if (auto effect = effects.find(row.Type); effect != effects.end()) effect->second(row);
}

void ShowGoods(PurchaseSuccessData data, const PurchaseRequest& request)
{
    data.CloseAction = request.PurchaseSuccessDialogCloseAction;
    auto procedure = ProcedureBase::Current();
    // Rewards may fly if the current procedure has counters, or if there is no procedure at all.
    data.CanFly = !procedure || procedure->HasCounters();
    UIExtension::OpenUIForm(UIFormType::PurchaseSuccessDialogExp, data, request.PurchaseSuccessDialogEnterMutexQueue);
}

// --- What others learn of it

void Report(const Purchase& purchase, double dollars, int32_t sourceType)
{
    // Dollars go in as both prices because the one before a discount isn't reported. The product
    // id lets the store's local price replace them where it is known.
    auto local = LocalPriceData::Of(purchase.productId, dollars, dollars);
    AnalyticsRecorder::RecordStorePayment(purchase.productId, 2, sourceType, local.isoCurrencyCode, local.price, {},
                                          purchase.transactionId);
    AnalyticsRecorder::RecordIapPayFinish();
    AnalyticsRecorder::RecordStoreReward("success", purchase.productId);
    UserArpManager::Instance().RecordArp(ArpType::IAP, dollars);
    Preferences::SetInt("KLastPurchaseLevel", MatchGame::Common::PuzzleMatchManager::CurrentLevel());
    Preferences::SetInt("kIAPPurchasedUser", 1);
    ProxyManager::InterAdProxy()->SetLastPurchaseTime(WallClock::Utc());
}

} // namespace

// All that was paid for. Its crystals are owed until somebody shows them.
PurchaseSuccessData IAPManager::Grant(const Purchase& purchase, DRShop& row, int32_t source)
{
    // Worked out once, before the purchase is counted, so that the debt and the dialog name the
    // same goods.
    Goods goods = GoodsOf(row);
    auto owed = ProxyManager::owedProxy();
    // Both debts and the mark must be written before `Finish`, which saves them to disk and then
    // lets the store forget the purchase. If the mark came later, a repeated report could grant
    // everything twice.
    int32_t goodsDebt = owed->Owe({std::string(cause), goods, SourceText(source)});
    int32_t crystalDebt = owed->Owe({std::string(cause), CrystalsOf(row), SourceText(source)});
    MarkGranted(purchase.transactionId);
    Finish(purchase.transactionId);

    // Each step has its own guard, so that trouble in one doesn't keep the rest from running. The
    // listeners come last and find the count, the goods and the effect in place.
    Guarded("the count of purchases", [&] { ShopManager::Instance().AddPurchaseCount(row.Id); });
    Guarded("a purchase's goods", [&] { owed->Pay(goodsDebt); });
    Guarded("a purchase's effect", [&] { RunEffect(row); });
    Guarded("a purchase's report", [&] { Report(purchase, row.Price, source); });
    Guarded("a purchase's listener", [] { EventManager::Instance().NotifyEvent(Constant::Event::UpdateShopInfo); });
    // The goods' debt has been paid by now, but the crystals' hasn't: its number travels with the
    // parcel.
    return {.RewardItems = std::move(goods), .ShopRow = &row, .Owed = crystalDebt};
}

void IAPManager::Complete(const Purchase& purchase, const std::optional<PurchaseRequest>& request)
{
    // A repeat gives nothing; the store is only told once more to forget it.
    if (IsGranted(purchase.transactionId)) return Finish(purchase.transactionId);
    auto row = ProductOf(purchase);
    // The purchase is neither marked nor finished here, so the store goes on reporting it.
    if (!row) return Log::Error("Nobody knows what was bought: {0}", purchase.productId); // the next version may

    PurchaseSuccessData parcel = Grant(purchase, *row, request ? request->sourceType : 0);
    bool isEmpty = parcel.RewardItems.empty() && CrystalsOf(*row).empty();
    bool isShown = row->Type != ShopType::Silent && !isEmpty;
    // A dialog takes the crystals' debt along. If none opens now, it is paid right here, so that
    // the crystals don't hang on a dialog that may come late or not at all.
    if (request && isShown)
        Guarded("a purchase's dialog", [&] { ShowGoods(parcel, *request); });
    else
        ProxyManager::owedProxy()->Pay(parcel.Owed);

    if (request) {
        // The screen hears of it after the goods and the effect, so it can already read the new
        // state.
        request->rewarded(purchase.productId);
        if (!isShown) request->PurchaseSuccessDialogCloseAction(); // what was to follow the dialog comes without it
        return;
    }
    // From here on nobody is waiting for this purchase: it was paid in an earlier run, or its
    // request is gone.
    AnalyticsRecorder::RecordRewardDelivery(purchase.productId, purchase.transactionId, 1);
    if (isShown) arrived.push_back(std::move(parcel));
}

// One parcel after the other
void IAPManager::ShowArrived(const Action<>& next)
{
    if (arrived.empty()) return next();
    // Taken off the list before the dialog opens, so no parcel is shown twice. Closing calls this
    // method again: two parcels make two dialogs, then `next` runs.
    PurchaseSuccessData parcel = std::move(arrived.front());
    arrived.erase(arrived.begin());
    parcel.CloseAction = Bind(this, [this, next] {
        Way way; // whatever else this leads to waits for its turn
        ShowArrived(next);
        // The posted function does nothing but hold a copy of `way`, which therefore lives on
        // until the main thread gets to it.
        MainThread::Post([way] {});
    });
    UIExtension::OpenUIForm(UIFormType::PurchaseSuccessDialogExp, parcel);
}

} // namespace NerioGame
