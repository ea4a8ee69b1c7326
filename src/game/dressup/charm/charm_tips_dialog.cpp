/*
 * Opens the tips and, if the opener asks for it, closes them again after a delay; without data
 * they stay open.
 */
#include "game/dressup/charm/charm_tips_dialog.h"

namespace NerioGame {

REGISTER_TYPE(CharmTipsDialog);

void CharmTipsDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    constexpr float seconds = 3;
    bool closesByItself = userData.Or(CharmTipsDialogData()).AutoClose;
    if (closesByItself) StartRoutine(DelayAction(seconds, Bind(this, &CharmTipsDialog::OnCloseClick)));
}

} // namespace NerioGame
