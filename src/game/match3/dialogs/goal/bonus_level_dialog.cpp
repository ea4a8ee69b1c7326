/*
 * Registers the dialog's type; its behaviour comes from `BaseLevelGoalDialog`.
 */
#include "game/match3/dialogs/goal/bonus_level_dialog.h"

namespace NerioGame {

REGISTER_TYPE(BonusLevelDialog);

} // namespace NerioGame
