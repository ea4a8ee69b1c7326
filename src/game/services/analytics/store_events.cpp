/*
 * Reports purchases and their rewards, looking up price and product in the shop table by purchase
 * id. The start of a purchase only sets a stored flag, which RecordRewardDelivery later writes to
 * the command log beside the order and the current procedure. Failed payments and failed rewards
 * are dropped before any event is built.
 */
#include "game/services/analytics/store_events.h"

#include <algorithm>

#include "engine/io/preferences.h"
#include "game/data/rows/dr_shop.h"
#include "game/framework/command_log.h"
#include "game/framework/game_entry.h"
#include "game/services/analytics/event_sinks.h"

namespace NerioGame::AnalyticsRecorder {

// Gives null both when the table isn't there and when no row has this id, so callers must check.
// The search is linear and takes the first match.
static Ptr<DRShop> RowOf(std::string_view purchaseId)
{
    auto table = GameEntry::DataTable()->Get<DRShop>();
    if (!table) return nullptr;
    auto rows = table.Rows();
    auto row = std::ranges::find(rows, purchaseId, &DRShop::PurchaseId);
    return row == rows.end() ? nullptr : *row;
}

void RecordPurchaseStart(std::string_view, int)
{
    Preferences::SetInt(storeErrorPathKey, 0);
}

void RecordStorePayment(std::string_view purchaseId, int paymentStatus, int sourceType, std::string_view localCurrency,
                        double localPrice, std::string_view, std::string_view)
{
    constexpr int paid = 2;
    // Every other status ends here, which is why the event below can state "success" outright.
    if (paymentStatus != paid) return;
    using Value = Parameters::value_type::second_type;
    // A payment without a row is still reported, with an empty price and no product id.
    auto row = RowOf(purchaseId);
    RecordWithCommonParams("store_payment", {{"fb_purchase_id", purchaseId},
                                             {"fb_num_int", row ? Value(row->Price) : Value()},
                                             {"fb_product_ID", IfAny(row ? std::to_string(row->Id) : "")},
                                             {"fb_payment_status", "success"},
                                             {"fb_source_type", std::to_string(sourceType)},
                                             {"fb_local_currency", localCurrency},
                                             {"fb_local_price_int", localPrice}});
}

void RecordIapPayFinish()
{
    RecordInternal("iap_pay_finish");
}

void RecordStoreReward(std::string_view rewardStatus, std::string_view purchaseId, std::string_view)
{
    // Only the exact text "fail" is held back; any other status is passed on as it is.
    if (rewardStatus == "fail") return;
    auto row = RowOf(purchaseId);
    RecordWithCommonParams("store_reward", {{"fb_reward_status", rewardStatus},
                                            {"fb_product_ID", IfAny(row ? std::to_string(row->Id) : "")}});
}

static std::string NameOfProcedure()
{
    auto procedures = GameEntry::Procedure();
    auto current = procedures ? procedures->CurrentProcedure() : nullptr;
    std::string name = current ? TypeName(typeid(*current)) : "";
    // Keeps what follows the last colon, so "A::B" gives "B". Without a colon rfind returns npos,
    // and adding 1 wraps it to 0, which keeps the whole name, even an empty one.
    return name.substr(name.rfind(':') + 1);
}

void RecordRewardDelivery(std::string_view, std::string_view orderId, int rewardType)
{
    CommandLog::Append(Format("store_reward, error_path={0}, order_id={1}, scene={2}, reward_type={3}",
                              Preferences::GetInt(storeErrorPathKey), orderId, NameOfProcedure(), rewardType));
}

} // namespace NerioGame::AnalyticsRecorder
