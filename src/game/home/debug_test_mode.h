#pragma once

#include "game/levels/match_test_switches.h"

namespace NerioGame {

// Whether testers see their button on the home page.
struct DebugTestMode
{
    static bool IsEnabled() { return MatchGame::Common::MatchTestSwitches::IsTestModeEnabled(); }
};

} // namespace NerioGame
