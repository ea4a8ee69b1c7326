#include "game/shop/ads/oops_reward_dialog.h"

namespace NerioGame {

REGISTER_TYPE(OopsRewardDialog);

void OopsRewardDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(OopsRewardDialogData());
}

void OopsRewardDialog::OnClose(bool isShutdown, const Any& userData)
{
    BaseDialog::OnClose(isShutdown, userData);
    OopsRewardDialogData closed = std::exchange(data, {});
    if (!isShutdown) closed.OnCloseAction();
}

} // namespace NerioGame
