/*
 * Closes the screen on a click; it has no other behaviour here.
 */
#include "game/events/coin_rush/coin_rush_tips_dialog.h"

#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CoinRushTipsDialog);

void CoinRushTipsDialog::OnCloseClick()
{
    UIExtension::CloseUIForm(*this);
}

} // namespace NerioGame
