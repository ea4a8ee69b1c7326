#pragma once

#include <string_view>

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
    static constexpr std::string_view closedKey = "AccountIsClosed"; // and what was the player's is still to be deleted

    void OnConfirm()
    {
        Close();
        beginAnew();
    }

protected:
    void OnOpen(const Any& userData) override;
};

} // namespace NerioGame
