#pragma once

#include "game/events/piggy_bank/piggy_bank_dlg_panel.h"
#include "game/ui/base_dialog.h"

namespace NerioGame {

// The piggy bank and what it sells. It opens with a `PiggyBankDialogData`, or with nothing.
class PiggyBankDialog : public BaseDialog
{
    FIELDS(PiggyBankDialog, BaseDialog, panel, topBar)
protected:
    void OnOpen(const Any& userData) override;
    void SizeChanged() override; // of the window

private:
    Ref<PiggyBankDlgPanel> panel;
    Ref<Object> topBar; // what the player has, where the screen is long enough
};

} // namespace NerioGame
