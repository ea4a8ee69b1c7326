/*
 * Offers a level when coins are short; the start button closes the dialog before running the
 * caller's action.
 */
#include "game/shop/rewards/not_enough_coin_dialog.h"

namespace NerioGame {

REGISTER_TYPE(NotEnoughCoinDialog);

void NotEnoughCoinDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.As<NotEnoughCoinDlgData>();
}

void NotEnoughCoinDialog::OnClickStart()
{
    Close();
    data.OnClickStartBtn();
}

} // namespace NerioGame
