#pragma once

#include <string_view>

// The season and its pass, gifts, the piggy bank and the lucky wheel: all of it is only marked.
namespace NerioGame::AnalyticsRecorder {

inline void RecordFantasyPassStartGuide(std::string_view /*action*/, int /*order*/) {}
inline void RecordFantasyPassGuideStep(std::string_view /*action*/, int /*order*/) {}
inline void RecordPassEntryAction(std::string_view /*action*/) {}
inline void RecordPassAlertAction(std::string_view /*action*/, std::string_view /*type*/, int /*currentLevel*/,
                                  int /*passLevel*/, int /*passCrowns*/, std::string_view /*price*/,
                                  std::string_view /*paymentStatus*/)
{
}
inline void RecordCorvelleSeasonAction(std::string_view /*action*/) {}
inline void RecordSeasonUiShow(int /*sourceType*/) {}
inline void RecordSeasonQuestionShow(std::string_view /*action*/) {}
inline void RecordSeasonOverShow(std::string_view /*action*/) {}
inline void RecordSeasonOverAction(std::string_view /*action*/) {}

inline void RecordPiggyBankAction(std::string_view /*action*/) {}
inline void RecordPiggyBankCellAction(std::string_view /*action*/) {}
inline void RecordLuckySpinEntryClick() {}
// `sourceType`: 1 from its entry, 2 by itself
inline void RecordLuckySpinShow(int /*sourceType*/, std::string_view /*action*/ = {}) {}

inline void RecordNewPlayerGiftSource(int /*sourceType*/) {}
inline void RecordNewPlayerGiftAction(std::string_view /*action*/, std::string_view /*purchaseId*/, int /*source*/,
                                      std::string_view /*price*/, std::string_view /*paymentStatus*/ = {})
{
}
inline void RecordCustomGiftAction(std::string_view /*action*/, std::string_view /*clickRecord*/, int /*purchaseLevel*/,
                                   double /*purchaseSum*/, std::string_view /*upDown*/, int /*purchaseLevelBefore*/)
{
}
inline void RecordDiscountStoreAction(std::string_view /*action*/, std::string_view /*purchaseId*/, int /*source*/,
                                      std::string_view /*paymentStatus*/ = {})
{
}
inline void RecordSpecialGiftEntryClick() {}

} // namespace NerioGame::AnalyticsRecorder
