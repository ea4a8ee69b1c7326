/*
 * Registers the type UIDressMainForm, whose behaviour comes entirely from UGuiForm.
 */
#include "game/home/ui_dress_main_form.h"

namespace NerioGame {

REGISTER_TYPE(UIDressMainForm);

}
