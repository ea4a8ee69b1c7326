#include "game/services/analytics/store_events.h"

namespace NerioGame::AnalyticsRecorder {

void RecordPurchaseStart(std::string_view, int) {}
void RecordStorePayment(std::string_view, int, int, std::string_view, double, std::string_view, std::string_view) {}
void RecordIapPayFinish() {}
void RecordStoreReward(std::string_view, std::string_view, std::string_view) {}
void RecordRewardDelivery(std::string_view, std::string_view, int) {}

} // namespace NerioGame::AnalyticsRecorder
