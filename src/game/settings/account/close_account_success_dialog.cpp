/*
 * Registers the dialog's type; its behaviour is inline in the header.
 */
#include "game/settings/account/close_account_success_dialog.h"

namespace NerioGame {

REGISTER_TYPE(CloseAccountSuccessDialog);

} // namespace NerioGame
