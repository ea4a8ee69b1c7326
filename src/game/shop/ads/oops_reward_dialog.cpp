/*
 * Opens the dialog and hands the callback it was given to whenClosed.
 */
#include "game/shop/ads/oops_reward_dialog.h"

namespace NerioGame {

REGISTER_TYPE(OopsRewardDialog);

void OopsRewardDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    whenClosed = userData.Or(OopsRewardDialogData()).OnCloseAction;
}

} // namespace NerioGame
