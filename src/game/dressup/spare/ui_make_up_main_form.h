#pragma once

#include "game/ui/ugui_form.h"

namespace NerioGame {

// The make-up room's own page. Nothing opens it: home shows make-up, too.
class UIMakeUpMainForm : public UGuiForm
{
    FIELDS(UIMakeUpMainForm, UGuiForm)
};

} // namespace NerioGame
