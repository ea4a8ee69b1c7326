#pragma once

#include <string_view>

// Levels: how they end, boosters, guides, and what is offered in them. Boosters go by their `AnalyticsBoosterCodes`.
namespace NerioGame::AnalyticsRecorder {

void RecordLevelRecord(int currentLevel, int movesUsed, int extraMovesForDiamonds, int extraMovesForAdverts, int status,
                       int failTimes, int diamondCost); // status 1: won
void RecordBonusLevelRecord(int currentLevel, bool isFirst, int moveLimit, int coins, float milliseconds);
// `type`: 1 what happens in the dialog, 2 how its pop-up opens and is left
void RecordLevelSuccess(int type, int currentLevel, std::string_view action, std::string_view clickRecord = {});
void RecordBonusLevelSuccess(int type, std::string_view currentLevel, int order, int coins);
void RecordBoosterUse(int type, int currentLevel, std::string_view levelType, std::string_view getType, int count);
void RecordBoosterGain(int type, int currentLevel, std::string_view source, int count, int diamondCost);

// --- Only marked

inline void RecordMatchGuideStep(int /*level*/, int /*step*/, std::string_view /*action*/) {}
inline void RecordLevelGuideClick(int /*level*/, int /*step*/, std::string_view /*action*/) {}
inline void RecordNewPlayerGuideStep(std::string_view /*step*/, std::string_view /*action*/, int /*order*/) {}
inline void RecordLevelExtraCoin(std::string_view /*levelType*/, int /*movesLeft*/, int /*boostersLeft*/, int /*base*/,
                                 int /*extra*/, int /*total*/)
{
}
inline void RecordSuccessProgressStage(std::string_view /*stage*/) {}
inline void RecordWinStreakDetailShow() {}
inline void RecordWinStreakDetailClick() {}
inline void RecordWinStreakDetailPlay() {}
inline void RecordHolidayGiftSpawn(int /*level*/, int /*mostOfThem*/) {}
inline void RecordGiftAreaAction(std::string_view /*action*/) {} // the advert balloon
inline void RecordLevelJank(int /*jank*/, int /*bigJank*/, float /*seconds*/, int /*level*/) {}

inline void RecordInLevelBuyAction(int /*type*/, std::string_view /*action*/, std::string_view /*clickRecord*/,
                                   int /*currentLevel*/, std::string_view /*levelType*/,
                                   std::string_view /*diamondStatus*/)
{
}
inline void RecordAddMovesAction(std::string_view /*content*/, std::string_view /*action*/,
                                 std::string_view /*clickRecord*/, int /*diamonds*/)
{
}
inline void RecordAddMovesClick(std::string_view /*action*/, std::string_view /*clickRecord*/) {}
inline void RecordAddMovesPayment(std::string_view /*action*/, std::string_view /*type*/, int /*currentLevel*/,
                                  std::string_view /*count*/, std::string_view /*paymentStatus*/)
{
}
// `action`: 0 opened, 1 advert, 2 refill, 3 play, 4 close
inline void RecordGetLifeAction(int /*sourceType*/, int /*action*/, int /*diamondCost*/) {}

} // namespace NerioGame::AnalyticsRecorder
