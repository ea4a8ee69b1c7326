/*
 * Pays the diamonds once per opening and keeps their counter highlighted while the dialog is open.
 * `Take` notes the debt, starts the flight with what `PayLater` returns, and closes: after 0.2 s
 * if there is a counter to fly to, else at once.
 */
#include "game/events/daily/login_reward_dialog.h"

#include <utility>

#include "game/framework/constant.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/shop/rewards/claim.h"
#include "game/ui/home_page.h"
#include "game/ui/trails/effect_move_manager.h"

namespace NerioGame {

REGISTER_TYPE(LoginRewardDialog);

void LoginRewardDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    isTaken = false;
    StartRoutine(RaiseCountersSoon());
}

void LoginRewardDialog::OnClose(bool isShutdown, const Any& userData)
{
    BaseDialog::OnClose(isShutdown, userData);
    HomePage::RemoveHighlightTopBarItem(HomePage::diamonds);
}

void LoginRewardDialog::OnDepthChanged(int uiGroupDepth, int depthInUIGroup)
{
    // The highlight is set at `Depth() + 1`, so it must be set anew when the depth changes, or the
    // counter would keep its old place.
    BaseDialog::OnDepthChanged(uiGroupDepth, depthInUIGroup);
    RaiseCounters();
}

Routine LoginRewardDialog::RaiseCountersSoon()
{
    co_await Seconds(0.2f);
    RaiseCounters();
}

void LoginRewardDialog::RaiseCounters()
{
    HomePage::HighlightTopBarItem(Depth() + 1, HomePage::diamonds);
}

// At home the diamonds fly to their counter, and arrive after the dialog has closed.
void LoginRewardDialog::Take()
{
    // After the first tap the buttons are still there for 0.2 s, and a second tap would otherwise
    // claim again.
    if (std::exchange(isTaken, true)) return;
    int32_t debt = Claim("login_fb", {{Constant::Item::Diamond, "", diamonds}}).Owe();
    auto counter = HomePage::At(HomePage::diamonds);
    EffectMoveManager::ShowDiamondAnimation(diamondImage, counter, false, ProxyManager::owedProxy()->PayLater(debt));
    if (counter)
        StartRoutine(CloseSoon());
    else
        Close(true);
}

Routine LoginRewardDialog::CloseSoon()
{
    co_await Seconds(0.2f);
    Close(true);
}

} // namespace NerioGame
