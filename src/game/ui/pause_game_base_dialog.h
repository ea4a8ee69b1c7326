#pragma once

#include "game/ui/base_dialog.h"

namespace NerioGame {

// The base of dialogs that lie over a running game.
class PauseGameBaseDialog : public BaseDialog
{
    FIELDS(PauseGameBaseDialog, BaseDialog)
};

} // namespace NerioGame
