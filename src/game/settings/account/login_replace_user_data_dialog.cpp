/*
 * Shows level and coins of the server's game beside those on the device, and lets the player pick
 * one. The opener supplies a callback for each choice, and both buttons end in one function that
 * runs the chosen one and closes the dialog.
 */
#include "game/settings/account/login_replace_user_data_dialog.h"

#include <utility>

#include "game/framework/amount_text.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(LoginReplaceUserDataDialog);

void LoginReplaceUserDataDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    record = userData.As<LoginEngineRecord>();
    ServerLevelCount->SetText(AmountText(record.serverLevel));
    ServerCoinCount->SetText(AmountText(record.serverCoins));
    CurrentLevelCount->SetText(AmountText(MatchGame::Common::PuzzleMatchManager::CurrentLevel()));
    CurrentCointCount->SetText(AmountText(ProxyManager::userProxy()->Model().CoinCount));
}

void LoginReplaceUserDataDialog::OnReplace()
{
    Choose(record.replace);
}

void LoginReplaceUserDataDialog::OnCancel()
{
    Choose(record.keepLocal);
}

void LoginReplaceUserDataDialog::Choose(Action<>& choice)
{
    // `choice` refers into `record`, so the callback has to be taken out before the next line
    // wipes it. The wipe drops the other choice too, so a further press finds nothing to run.
    Action<> chosen = std::exchange(choice, {});
    record = {};
    chosen();
    Close();
}

} // namespace NerioGame
