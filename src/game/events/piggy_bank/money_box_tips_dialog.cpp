/*
 * Closes the tips by themselves after three seconds if the opening data asks for it; without data
 * they stay open.
 */
#include "game/events/piggy_bank/money_box_tips_dialog.h"

namespace NerioGame {

REGISTER_TYPE(MoneyBoxTipsDialog);

void MoneyBoxTipsDialog::OnOpen(const Any& userData)
{
    constexpr float untilClosed = 3;
    BaseDialog::OnOpen(userData);
    if (userData.Or(Data()).autoClose) StartRoutine(DelayAction(untilClosed, Bind(this, [this] { Close(); })));
}

} // namespace NerioGame
