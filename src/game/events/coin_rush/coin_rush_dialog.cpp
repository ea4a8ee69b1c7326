#include "game/events/coin_rush/coin_rush_dialog.h"

#include "game/events/coin_rush/coin_rush_dlg_panel.h"

namespace NerioGame {

REGISTER_TYPE(CoinRushDialog);

void CoinRushDialog::OnOpen(const Any& userData)
{
    NeedAnimation = false;
    BaseDialog::OnOpen(userData);
    Get<CoinRushDlgPanel>()->Open(userData.Or(CoinRushDialogData{.Stage = -1}));
}

} // namespace NerioGame
