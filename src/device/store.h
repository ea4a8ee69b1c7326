#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "device/service.h"

namespace device {

struct LocalPrice
{
    std::string currency;
    double price = 0;
    std::string text; // as the player reads it
};

enum class PurchaseStatus
{
    Bought,
    Cancelled,
    Failed
};

struct Purchase
{
    std::string productId;
    PurchaseStatus status = PurchaseStatus::Failed;
    std::string transactionId; // of a bought one
    std::string error;         // of a failed one
    std::string order;         // what the game called it
};

// The phone's own store.
class Store : public Service<Store>
{
public:
    static std::unique_ptr<Store> ForDesktop();

    // `onPurchase` is told how every purchase ends. Those that an earlier run left unfinished come soon after this
    // call.
    virtual void Start(engine::Action<const Purchase&> onPurchase) = 0;
    virtual bool IsReady() const = 0;

    virtual void AddProduct(std::string_view productId, double dollars) = 0;
    virtual std::optional<LocalPrice> PriceOf(std::string_view productId) const = 0;

    // The phone's store keeps `order` with the purchase, however late that arrives.
    virtual void Buy(std::string_view productId, std::string_view order) = 0;
    virtual void Finish(std::string_view transactionId) = 0; // the player has what was paid for

    virtual void OpenGamePage() = 0; // where newer versions of the game are
};

} // namespace device
