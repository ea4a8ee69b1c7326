#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/ordered_map.h"
#include "engine/core/timer.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"
#include "game/ui/reward_data.h"

namespace device {
struct Purchase;
}

namespace NerioGame {

// Why nothing was bought
enum class PurchaseFailure
{
    Failed = 1,
    Cancelled = 4 // by the player
};

// What a screen passes with the product
struct PurchaseRequest
{
    Action<const std::string&> rewarded;
    int32_t sourceType = 0;
    Action<int> fail;
    Action<> PurchaseSuccessDialogCloseAction;
    bool PurchaseSuccessDialogEnterMutexQueue = false;
    std::string order = {}; // of an `OwnProduct`, whose goods may change
};

// Between the game and the phone's store, which reports a purchase at every start until the game has confirmed that the
// goods were delivered. Each purchase is granted, counted and takes effect in one frame, exactly once, even if the
// screen that asked for it is gone.
class IAPManager : public Singleton<IAPManager>
{
public:
    void Start();                                                 // once the player and the tables are there
    void AddProduct(std::string_view purchaseId, double dollars); // for an `OwnProduct`
    void Buy(std::string_view purchaseId, PurchaseRequest request);
    // Shows goods of purchases that were paid in an earlier run and granted in this one, then calls `next`.
    void ShowArrived(const Action<>& next);

    static int LastPurchaseLevel(); // 0: never

private:
    void OnPurchase(const device::Purchase& purchase);
    void Complete(const device::Purchase& purchase, const std::optional<PurchaseRequest>& request);
    PurchaseSuccessData Grant(const device::Purchase& purchase, DRShop& row, int32_t source);
    void Finish(const std::string& transactionId);
    std::optional<PurchaseRequest> TakeRequest(const std::string& purchaseId);

    OrderedMap<std::string, PurchaseRequest> requests; // by product
    std::vector<PurchaseSuccessData> arrived;
    std::string awaited; // the product that the store was asked for; no other can be bought meanwhile,
    TimerHandle waiting; // but no longer than this runs
};

} // namespace NerioGame
