#include "game/services/analytics/currency_events.h"

namespace NerioGame::AnalyticsRecorder {

void RecordCoinGain(std::string_view, int, int, int, std::string_view, std::string_view) {}
void RecordCoinUse(std::string_view, int) {}
void RecordDiamondGain(std::string_view, int, int, int) {}
void RecordDiamondUse(std::string_view, int) {}
void RecordSliverGain(std::string_view, int) {}
void RecordSliverUse(std::string_view, int) {}
void RecordCrystalGain(std::string_view, int) {}
void RecordCrystalUse(std::string_view, int) {}
void RecordCashGain(int) {}
void RecordCashUse(int, int, int) {}

} // namespace NerioGame::AnalyticsRecorder
