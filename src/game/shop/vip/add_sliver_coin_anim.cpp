#include "game/shop/vip/add_sliver_coin_anim.h"

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "game/framework/proxy_manager.h"
#include "game/player/user_proxy.h"
#include "game/shop/vip/global_vip_data_manager.h"

namespace NerioGame {

REGISTER_TYPE(AddSliverCoinAnim);

void AddSliverCoinAnim::Created()
{
    for (auto& shownLater : {coin, to, effect}) shownLater->SetActive(false);
}

void AddSliverCoinAnim::UpdateText()
{
    auto proxy = ProxyManager::userProxy();
    if (!proxy) return; // tools play levels without a player
    auto& player = proxy->Model();
    using Clubs = GlobalVipDataManager;
    txtSliverCount->SetText(Format("{0}/<color=#000000>{1}</color>",
                                   IsCrystal ? player.CrystalCount : player.SliverCoinCount,
                                   IsCrystal ? Clubs::ACTIVATE_GOLD_COST : Clubs::ACTIVATE_SLIVER_COST));
}

void AddSliverCoinAnim::ShowForAdvert(Action<> completeCallBack)
{
    if (GlobalVipDataManager::Instance().ShowAdRewardSliverTip())
        ShowAnim(GlobalVipDataManager::AD_SLIVER_COIN, {}, std::move(completeCallBack));
    else
        completeCallBack();
}

void AddSliverCoinAnim::ShowAnim(int count, Action<> jumpcallBack, Action<> completeCallBack)
{
    running.Complete(); // ends the flight before this one, and tells whoever waits for it
    effect->SetActive(false);
    for (auto& grown : {coin, to}) {
        grown->SetActive(true);
        grown->SetLocalScale(0);
    }
    coin->Rect()->SetPosition(from->Rect()->Position());
    txtCount->SetText(Format("+{0}", count));

    auto land = [this, jumpcallBack] {
        jumpcallBack();
        coin->SetActive(false);
        effect->SetActive(true);
        UpdateText();
    };
    auto end = [this, completeCallBack] {
        to->SetActive(false);
        effect->SetActive(false);
        completeCallBack();
    };
    Sequence sequence(this);
    sequence.Append(ScaleTo(*to, 1, 0.05f))
        .Append(ScaleTo(*coin, 1.1f, 0.2f))
        .Append(ScaleTo(*coin, 1, 0.05f))
        .Wait(0.3f)
        .Append(AnchorJumpTo(*coin, to->Rect()->Position(), 30, 1, 0.5f))
        .Call(Bind(this, land))
        .Append(ScaleYTo(*to, 0.6f, 0.7f))
        .Append(ScaleYTo(*to, 1, 0.5f))
        .Wait(1)
        .Ease(Ease::InOutCirc)
        .OnComplete(Bind(this, end));
    running = sequence;
}

} // namespace NerioGame
