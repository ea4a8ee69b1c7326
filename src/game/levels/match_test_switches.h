#pragma once

#include "engine/io/preferences.h"
#include "game/framework/prelude.h"

namespace MatchGame::Common {

// Settings for trying out levels, kept on the device. They count while the scene runs in test mode.
struct MatchTestSwitches
{
    static bool IsTestModeEnabled() { return Preferences::GetBool("KQ_EnableTestMode"); } // the game's hidden one
    static void SetTestModeEnabled(bool enabled) { Preferences::SetBool("KQ_EnableTestMode", enabled); }

    static bool IsInhibitionComboTestOn() { return Preferences::GetInt("InhibitionCombo_ForTest") > 0; }
    static int GetInhibitionComboTestMoves() { return Preferences::GetInt("InhibitionCombo_Moves_ForTest", 3); }
    static int GetInhibitionComboTestPercent() { return Preferences::GetInt("InhibitionCombo_Percent_ForTest", 75); }
    static bool IsPromoteComboTestOn() { return Preferences::GetInt("PromoteCombo_ForTest") > 0; }
    static float GetPromoteComboTestWeight() { return Preferences::GetFloat("PromoteCombo_Weight_ForTest", 3); }
};

} // namespace MatchGame::Common
