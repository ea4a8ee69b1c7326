#pragma once

#include "device/desktop/stand_in.h"
#include "device/store.h"
#include "engine/core/ordered_map.h"

namespace device {

// Asks before every purchase; nobody pays anything.
class DesktopStore : public StandIn<DesktopStore, Store>
{
public:
    Answers<PurchaseStatus> answers; // of the next purchases, in the player's place

    void Start(engine::Action<const Purchase&> onPurchase) override;
    bool IsReady() const override { return m_isReady; }
    void AddProduct(std::string_view productId, double dollars) override;
    std::optional<LocalPrice> PriceOf(std::string_view productId) const override;
    void Buy(std::string_view productId, std::string_view order) override;
    void Finish(std::string_view transactionId) override;
    void OpenGamePage() override;

private:
    void End(Purchase purchase, PurchaseStatus status);

    engine::Action<const Purchase&> m_onPurchase;
    engine::OrderedMap<std::string, double> m_prices; // dollars
    bool m_isReady = false;
};

} // namespace device
