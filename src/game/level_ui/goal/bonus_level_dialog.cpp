/*
 * Registers the type BonusLevelDialog with the engine's type registry.
 */
#include "game/level_ui/goal/bonus_level_dialog.h"

namespace NerioGame {

REGISTER_TYPE(BonusLevelDialog);

} // namespace NerioGame
