/*
 * Offers a player who is short of coins two ways out, the opener's start action or the lucky
 * wheel, whose button appears only while the spin is enabled.
 */
#include "game/home/tasks/not_enough_coin_dialog.h"

#include "game/events/lucky_spin/lucky_spin_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(NotEnoughCoinDialog);

void NotEnoughCoinDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.As<NotEnoughCoinDlgData>();
    objSpinBtn->SetActive(LuckySpinManager::Instance().IsSpinEnable());
}

void NotEnoughCoinDialog::OnClickStart()
{
    Close();
    data.OnClickStartBtn();
}

void NotEnoughCoinDialog::OnClickSpin()
{
    constexpr int fromShortage = 2;
    // The task dialog underneath closes as well, so the wheel doesn't open on top of the list.
    UIExtension::CloseUIForm(UIFormType::TaskDialog);
    Close();
    UIExtension::OpenUIForm(UIFormType::LuckySpinDialog, fromShortage);
}

} // namespace NerioGame
