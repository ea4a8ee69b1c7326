#include "game/settings/account/close_account_success_dialog.h"

#include "engine/io/preferences.h"

namespace NerioGame {

REGISTER_TYPE(CloseAccountSuccessDialog);

// Should the game end before the player goes on, its next start deletes the rest.
void CloseAccountSuccessDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    Preferences::SetBool(closedKey, true);
    Preferences::Flush();
}

} // namespace NerioGame
