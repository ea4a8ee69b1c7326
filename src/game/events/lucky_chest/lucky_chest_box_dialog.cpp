#include "game/events/lucky_chest/lucky_chest_box_dialog.h"

#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(LuckyChestBoxDialog);

void LuckyChestBoxDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(LevelSuccessPendingItem());
}

void LuckyChestBoxDialog::ClickClaim()
{
    UIExtension::CloseUIForm(*this);
    data.CloseAction();
}

} // namespace NerioGame
