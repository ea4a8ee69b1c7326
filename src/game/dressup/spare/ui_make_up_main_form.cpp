/*
 * Registers the form, which adds nothing to UGuiForm.
 */
#include "game/dressup/spare/ui_make_up_main_form.h"

namespace NerioGame {

REGISTER_TYPE(UIMakeUpMainForm);

}
