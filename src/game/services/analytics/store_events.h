#pragma once

#include <string_view>

// Purchases and adverts
namespace NerioGame::AnalyticsRecorder {

inline constexpr std::string_view storeErrorPathKey = "store_error_path"; // 0 from the start of a purchase on, else 1

void RecordPurchaseStart(std::string_view type, int sourceType);
void RecordStorePayment(std::string_view purchaseId, int paymentStatus, int sourceType, std::string_view localCurrency,
                        double localPrice, std::string_view failure = {}, std::string_view orderId = {}); // 2: paid
void RecordIapPayFinish();
void RecordStoreReward(std::string_view rewardStatus, std::string_view purchaseId, std::string_view orderId = {});
void RecordRewardDelivery(std::string_view type, std::string_view orderId, int rewardType); // 1 at the start, else 0

// --- Only marked

inline void RecordPurchaseDelivered() {}
inline void RecordPaymentResult(std::string_view /*type*/, int /*paymentStatus*/, int /*sourceType*/) {}

// An advert that was on the screen when the game ended
inline void RecordAdPersistenceShow(int /*type*/, std::string_view /*platform*/, std::string_view /*adSpace*/,
                                    std::string_view /*adTag*/, int /*unit*/)
{
}
inline void RecordAdPersistenceClose(int /*type*/, std::string_view /*platform*/, std::string_view /*adSpace*/,
                                     std::string_view /*adTag*/, int /*unit*/)
{
}
inline void RecordAdShowFailure(std::string_view /*adTag*/, std::string_view /*reason*/, int /*type*/,
                                std::string_view /*networkName*/, std::string_view /*placementId*/)
{
}
inline void RecordInterAdGuideShow() {}
inline void RecordInterAdGuideAction(std::string_view /*action*/) {}

} // namespace NerioGame::AnalyticsRecorder
