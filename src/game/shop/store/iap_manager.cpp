/*
 * Asks the store for one product at a time and matches its reports with the waiting requests.
 * `Buy` files the request, `OnPurchase` takes it out again and passes a paid purchase to
 * `Complete`, anything else to the request's `fail`. Reports without a request take the same path.
 */
#include "game/shop/store/iap_manager.h"

#include "device/store.h"
#include "engine/io/preferences.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/store/shop_manager.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

using device::PurchaseStatus;
using device::Store;

static constexpr float longestWait = 90; // s; what comes later is granted all the same

int IAPManager::LastPurchaseLevel()
{
    return Preferences::GetInt("KLastPurchaseLevel");
}

void IAPManager::Start()
{
    // The shop's products must be known to the store before it starts.
    for (auto row : ShopManager::Instance().GetAllRows()) AddProduct(row->PurchaseId, row->Price);
    Store::Current().Start(Bind(this, &IAPManager::OnPurchase));
}

void IAPManager::AddProduct(std::string_view purchaseId, double dollars)
{
    Store::Current().AddProduct(purchaseId, dollars);
}

void IAPManager::Buy(std::string_view purchaseId, PurchaseRequest request)
{
    // While one product is awaited, another request is dropped without a callback; only the
    // loading screen comes back, for the time that is left.
    if (!awaited.empty())
        return UIManager::ShowLoading(false, static_cast<float>(waiting.Left())); // others may close it
    AnalyticsRecorder::RecordPurchaseStart("store", request.sourceType);
    awaited = purchaseId;
    // Copied first, because the next lines move the request away.
    std::string order = request.order;
    requests[awaited] = std::move(request);
    // Running out only frees the way for another purchase. The request stays filed, so a late
    // report still reaches its callbacks.
    waiting = StartTimer(this, longestWait, Bind(this, [this] { awaited.clear(); }));
    UIManager::ShowLoading(false, longestWait);
    Store::Current().Buy(purchaseId, order);
}

std::optional<PurchaseRequest> IAPManager::TakeRequest(const std::string& purchaseId)
{
    // A report on some other product leaves the current wait and its loading screen alone.
    if (awaited == purchaseId) {
        awaited.clear();
        waiting.Cancel();
        UIManager::CloseLoading();
    }
    auto* found = requests.Find(purchaseId);
    if (!found) return std::nullopt;
    PurchaseRequest request = std::move(*found);
    requests.Remove(purchaseId);
    return request;
}

void IAPManager::OnPurchase(const device::Purchase& purchase)
{
    auto request = TakeRequest(purchase.productId);
    if (purchase.status == PurchaseStatus::Bought) return Complete(purchase, request);
    bool isCancelled = purchase.status == PurchaseStatus::Cancelled;
    // Players who cancelled know it themselves and see no dialog.
    if (!isCancelled) UIExtension::OpenUIForm(UIFormType::PurchaseFailedDialog);
    if (request) request->fail(static_cast<int>(isCancelled ? PurchaseFailure::Cancelled : PurchaseFailure::Failed));
}

// The store may forget a purchase only after the goods have been saved to disk.
void IAPManager::Finish(const std::string& transactionId)
{
    Preferences::Flush(Bind(this, [transactionId] { Store::Current().Finish(transactionId); }));
}

} // namespace NerioGame
