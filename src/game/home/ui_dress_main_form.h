#pragma once

#include "game/ui/ugui_form.h"

namespace NerioGame {

// Opens first in the dress-up scene; the main page follows it.
class UIDressMainForm : public UGuiForm
{
    FIELDS(UIDressMainForm, UGuiForm)
};

} // namespace NerioGame
