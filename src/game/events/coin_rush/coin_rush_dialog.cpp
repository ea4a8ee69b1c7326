/*
 * Hands the data it is opened with to the panel, which does the work.
 */
#include "game/events/coin_rush/coin_rush_dialog.h"

#include "game/events/coin_rush/coin_rush_dlg_panel.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CoinRushDialog);

void CoinRushDialog::OnOpen(const Any& userData)
{
    NeedAnimation = false;
    BaseDialog::OnOpen(userData);
    // Opened without data it gets stage -1, which LayOut turns down, so no players are placed and
    // no show starts.
    Get<CoinRushDlgPanel>()->Open(userData.Or(CoinRushDialogData{.Stage = -1}));
}

// Closes the rules, too, if they are open.
void CoinRushDialog::OnClose(bool isShutdown, const Any& userData)
{
    BaseDialog::OnClose(isShutdown, userData);
    if (!isShutdown) UIExtension::CloseUIForm(UIFormType::CoinRushTipDialog);
}

} // namespace NerioGame
