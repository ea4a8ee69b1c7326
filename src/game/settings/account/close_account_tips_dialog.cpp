/*
 * Runs the last step before an account is closed: a tick decides which of two buttons shows, and
 * the live one asks the login engine to unsubscribe. Success swaps this dialog for the next one,
 * while a refusal leaves it open for another try.
 */
#include "game/settings/account/close_account_tips_dialog.h"

#include <utility>

#include "game/framework/game_entry.h"
#include "game/settings/account/user_login_engine.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

REGISTER_TYPE(CloseAccountTipsDialog);

void CloseAccountTipsDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    SetChecked(false);
}

void CloseAccountTipsDialog::OnCheck()
{
    SetChecked(!isChecked);
}

void CloseAccountTipsDialog::SetChecked(bool checked)
{
    isChecked = checked;
    checkMark->SetActive(checked);
    closeAccountButton->SetActive(checked);
    greyButton->SetActive(!checked);
}

void CloseAccountTipsDialog::OnCloseAccount()
{
    // The exchange is reached only with the tick set, so an unticked press leaves the flag false.
    // A second press during a request finds it true and returns, which is why both answers must
    // clear it.
    if (!isChecked || std::exchange(isAsking, true)) return;
    auto closed = [this] {
        isAsking = false;
        Close();
        UIExtension::OpenUIForm(UIFormType::CloseAccountSuccessDialog);
    };
    auto refused = [this] {
        isAsking = false;
        UIManager::Toast(GameEntry::Localization()->Get("20129"));
    };
    UserLoginEngine::Instance().Unsubscribe(Bind(this, closed), Bind(this, refused));
}

} // namespace NerioGame
