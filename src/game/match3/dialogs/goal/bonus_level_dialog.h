#pragma once

#include "game/match3/dialogs/goal/base_level_goal_dialog.h"

namespace NerioGame {

// Before a bonus level.
class BonusLevelDialog : public BaseLevelGoalDialog
{
    FIELDS(BonusLevelDialog, BaseLevelGoalDialog)
};

} // namespace NerioGame
