#pragma once

#include <string_view>

// What players get and spend. The source says where or for what.
namespace NerioGame::AnalyticsRecorder {

void RecordCoinGain(std::string_view source, int count, int currentLevel, int currentChapter,
                    std::string_view gainType = {}, std::string_view levelType = {});
void RecordCoinUse(std::string_view source, int count);
void RecordDiamondGain(std::string_view source, int count, int currentLevel, int currentChapter);
void RecordDiamondUse(std::string_view source, int count);
void RecordSliverGain(std::string_view source, int count);
void RecordSliverUse(std::string_view source, int count);
void RecordCrystalGain(std::string_view source, int count);
void RecordCrystalUse(std::string_view source, int count);
void RecordCashGain(int count);
void RecordCashUse(int count, int characterId, int itemId);

// --- Only marked

inline void RecordRewardItemGain(std::string_view /*source*/, int /*count*/, int /*currentLevel*/,
                                 int /*currentChapter*/)
{
}
inline void RecordCoinSpend(std::string_view /*source*/, int /*count*/) {}
inline void RecordDiamondSpend(std::string_view /*source*/, int /*count*/) {}

} // namespace NerioGame::AnalyticsRecorder
