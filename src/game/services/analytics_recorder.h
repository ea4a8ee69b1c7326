#pragma once

#include <string_view>

#include "engine/core/component.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Stands for the events that tell how the game is played: nothing is reported yet.
struct AnalyticsRecorder
{
    static void RecordDeviceActive() {}
    static void RecordCoinGain(std::string_view /*source*/, int /*count*/, int /*level*/, int /*chapter*/,
                               std::string_view /*gainType*/ = {}, std::string_view /*levelType*/ = {})
    {
    }
    static void RecordDiamondGain(std::string_view /*source*/, int /*count*/, int /*level*/, int /*chapter*/) {}
    static void RecordDiamondUse(std::string_view /*source*/, int /*count*/) {}
    static void RecordCashGain(int /*count*/) {}
    static void RecordSliverGain(std::string_view /*source*/, int /*count*/) {}
    static void RecordBoosterGain(int /*type*/, int /*level*/, std::string_view /*source*/, int /*count*/,
                                  int /*diamondCost*/)
    {
    }
    static void RecordBoosterUsed(int /*type*/, int /*level*/, std::string_view /*levelType*/,
                                  std::string_view /*getType*/, int /*count*/)
    {
    }
    static void ReportLevelReached(int /*level*/) {}
    static void RecordRewardItemGain(std::string_view /*source*/, int /*count*/, int /*level*/, int /*chapter*/) {}
    static void RecordGameEntrance(std::string_view /*source*/, std::string_view /*action*/, std::string_view /*level*/)
    {
    }
    // `type` is 2 for the dialog that opens or is left, 1 for what is chosen in it.
    static void RecordLevelSuccess(int /*type*/, int /*level*/, std::string_view /*action*/,
                                   std::string_view /*click*/ = {})
    {
    }
    static void RecordBonusLevelSuccess(int /*type*/, std::string_view /*level*/, int /*order*/, int /*coins*/) {}
    static void RecordSuccessProgressStage(std::string_view /*stage*/) {}
    static void RecordNewPlayerGuideStep(std::string_view /*name*/, std::string_view /*action*/, int /*order*/) {}
    static void RecordFantasyPassStartGuide(std::string_view /*action*/, int /*order*/) {}
    static void RecordFantasyPassGuideStep(std::string_view /*action*/, int /*order*/) {}
    static void RecordMatchGuideStep(int /*level*/, int /*step*/, std::string_view /*action*/) {}
    static void RecordLoginLoadResult(std::string_view /*result*/) {}
    static void RecordStoreReward(std::string_view /*status*/, std::string_view /*purchaseId*/,
                                  std::string_view /*orderId*/ = {})
    {
    }
    static void RecordLevelRecord(int /*level*/, int /*movesUsed*/, int /*extraMovesForDiamonds*/,
                                  int /*extraMovesForAdverts*/, int /*status*/, int /*failCount*/,
                                  int /*diamondsSpent*/)
    {
    }
    static void RecordBonusLevelRecord(int /*level*/, bool /*isFirst*/, int /*moveLimit*/, int /*coins*/,
                                       float /*milliseconds*/)
    {
    }
    static void RecordLoadingPageEnter() {}
    static void RecordLoadingPageShow(int /*time*/) {} // 1 = the first start
    static void RecordFormClose(const Component& /*form*/) {}
    static void RecordLanguage(std::string_view /*source*/) {}
    static void RecordLanguageSetting(std::string_view /*action*/, std::string_view /*before*/ = {}) {}
};

} // namespace NerioGame
