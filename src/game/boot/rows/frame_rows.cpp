/*
 * Registers DRItem, DRSound and DRUIForm with one macro line each.
 */
#include "game/boot/rows/dr_item.h"
#include "game/boot/rows/dr_sound.h"
#include "game/boot/rows/dr_ui_form.h"

namespace NerioGame {

REGISTER_ROW(DRItem);
REGISTER_ROW(DRSound);
REGISTER_ROW(DRUIForm);

} // namespace NerioGame
