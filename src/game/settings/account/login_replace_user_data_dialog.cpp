#include "game/settings/account/login_replace_user_data_dialog.h"

#include <utility>

#include "engine/core/format.h"
#include "game/framework/proxy_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"

namespace NerioGame {

REGISTER_TYPE(LoginReplaceUserDataDialog);

static std::string Count(int32_t number)
{
    return Format("{0:###,##0}", number);
}

void LoginReplaceUserDataDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    record = userData.As<LoginEngineRecord>();
    ServerLevelCount->SetText(Count(record.serverLevel));
    ServerCoinCount->SetText(Count(record.serverCoins));
    CurrentLevelCount->SetText(Count(MatchGame::Common::PuzzleMatchManager::CurrentLevel()));
    CurrentCointCount->SetText(Count(ProxyManager::userProxy()->Model().CoinCount));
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
    Action<> chosen = std::exchange(choice, {});
    record = {};
    chosen();
    Close();
}

} // namespace NerioGame
