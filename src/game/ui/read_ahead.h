#pragma once

#include "game/ui/ui_form_type.h"

namespace NerioGame {

void ReadAhead(UIFormType form); // a screen that opens soon, with its pictures

} // namespace NerioGame
