/*
 * Hands its opening data, or a default if there is none, to the panel and fits the top bar to the
 * window.
 */
#include "game/events/piggy_bank/piggy_bank_dialog.h"

#include "engine/core/rectangle.h"

namespace NerioGame {

REGISTER_TYPE(PiggyBankDialog);

void PiggyBankDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    panel->Open(userData.Or(PiggyBankDialogData()));
    SizeChanged();
}

void PiggyBankDialog::SizeChanged()
{
    // 1080 by 2400 gives 0.45 and shows the bar; 1080 by 1920 gives 0.56 and hides it.
    topBar->SetActive(Rect()->Width() / Rect()->Height() < 0.5f);
}

} // namespace NerioGame
