/*
 * Shows the share of a won race and lets the coins fly when the screen is closed. Opening fills in
 * the texts and pops the items up in turn, and until the last one stands, isShowAnim holds off
 * closing. Closing keeps a copy of the coin counter, shuts this screen and the board, starts the
 * flight and calls back whoever opened the screen.
 */
#include "game/events/coin_rush/coin_rush_win_dialog.h"

#include <utility>

#include "engine/tween/tweens.h"
#include "game/data/sound_extension.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/ui/effects/count_to.h"
#include "game/ui/trails/effect_move_manager.h"
#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CoinRushWinDialog);
REGISTER_TYPE(CoinRushWinDlgPanel);

void CoinRushWinDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    // Without fitting data the panel gets a default CoinRushWinData.
    Get<CoinRushWinDlgPanel>()->OnOpen(userData.Or(CoinRushWinData()));
}

void CoinRushWinDlgPanel::OnOpen(const CoinRushWinData& opened)
{
    constexpr int fanfare = 3007;
    isShowAnim = true;
    winData = opened;
    for (Image* player : playerTrans->GetAllBelow<Image>(true))
        player->SetSprite(CoinRushManager::Instance().AnyPlayerSprite());
    txtCoins->SetText(std::to_string(ProxyManager::userProxy()->Model().CoinCount - winData.RewardCoins));
    txtPlayerNumTips->SetText(GameEntry::Localization()->Get("30649", winData.PlayerCount));
    ShowWin(winData.RewardCoins);
    SoundExtension::PlaySound(fanfare);
}

void CoinRushWinDlgPanel::ShowWin(int coins)
{
    constexpr float popIn = 0.45f, between = 0.3f;
    float delay = 0;
    for (auto& item : ShowItems) {
        item->SetLocalScale(0.0f);
        Tween shown = ScaleTo(*item, 1, popIn).Ease(Ease::OutCirc).Delay(delay);
        // Only the last item unlocks OnClose, so ShowItems mustn't be empty. With four items it
        // starts at 0.9 s and stands at 1.35 s.
        if (item == ShowItems.back()) shown.OnComplete(Bind(this, [this] { isShowAnim = false; }));
        delay += between;
    }
    txtRewardCount->SetText("0");
    CountTo(*txtRewardCount, "{0}", 0, coins, 1.5f).Delay(0.9f);
}

void CoinRushWinDlgPanel::OnClose()
{
    // Setting the flag again while reading it makes a second click return here, so the coins fly
    // only once.
    if (std::exchange(isShowAnim, true)) return;
    // Copied before the screens close, while the original is still in place.
    Ref<Object> counter = KeepCounter();
    UIExtension::CloseUIForm(UIFormType::CoinRushDialog);
    UIExtension::CloseUIForm(UIFormType::CoinRushWinDialog);
    // Holds the counter and not the panel, whose screen is closed by the time the coins arrive.
    // The event then tells other counters of the coins, which GetReward had left untold.
    auto arrived = [counter] {
        constexpr float untilRead = 0.6f;
        counter->Find("number")->Get<Text>()->SetText(std::to_string(ProxyManager::userProxy()->Model().CoinCount));
        DelayedCall(counter.Get(), untilRead, Bind(counter.Get(), [counter] { counter->Destroy(); }));
        EventManager::Instance().NotifyEvent(Constant::Event::UserDataCoinChangeNotify);
    };
    EffectMoveManager::ShowCoinAnimation(coinFrom, counter->Find("icon"), false, Bind(counter.Get(), arrived));
    // Takes the callback out of winData before calling it, so it can't be called twice.
    std::exchange(winData.CloseCallback, {})();
}

// The coins fly when this screen has closed, and after a level there is no other counter. So a copy of this one stays
// until they have arrived.
Object& CoinRushWinDlgPanel::KeepCounter() const
{
    auto original = coinInto->Parent();
    Object& copy = original->Clone(TrailPlayUI::Instance().Owner());
    // The copy has a new parent, so the place of the original is set explicitly.
    copy.SetPosition(original->Position());
    return copy;
}

} // namespace NerioGame
