#include "game/shop/store/shop_dialog.h"

namespace NerioGame {

REGISTER_TYPE(ShopDialog);

void ShopDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.Or(Data());
}

void ShopDialog::OnClose(bool isShutdown, const Any& userData)
{
    BaseDialog::OnClose(isShutdown, userData);
    if (!isShutdown) std::exchange(data, {}).CloseAction();
}

} // namespace NerioGame
