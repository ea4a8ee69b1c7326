#pragma once

#include "game/framework/hook.h"
#include "game/framework/prelude.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// The account is closed. The only way on is the start of a new game.
class CloseAccountSuccessDialog : public BaseDialog
{
    FIELDS(CloseAccountSuccessDialog, BaseDialog)
    ACTIONS(OnConfirm)
public:
    static inline constinit Hook<void()> beginAnew = [] {}; // nothing of the player is left, and the first page opens

    void OnConfirm()
    {
        Close();
        beginAnew();
    }
};

} // namespace NerioGame
