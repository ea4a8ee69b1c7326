/*
 * Runs the two pages of a welcome. Open records the membership's diamonds as a debt, fills in the
 * benefits and shows the first page; TapToContinue slides in the second, and TapToReturn sends
 * lives and diamonds flying. The flights are counted, and the last to land calls closed, through
 * which the dialog closes. The debt is paid when the diamonds land, or in End.
 */
#include "game/shop/vip/screens/vip_subscribe_success_panel.h"

#include <cmath>
#include <utility>

#include "engine/core/format.h"
#include "engine/tween/tweens.h"
#include "engine/ui/events.h"
#include "game/data/sound_extension.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/player/owed_proxy.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/trails/effect_move_manager.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(VipSubscribeSuccessPanel);

void VipSubscribeSuccessPanel::Open(const VipLevelData& level, Action<> closedAction)
{
    data = level;
    closed = std::move(closedAction);
    // Owed from the start, so that End can pay even if the player never reaches the flight;
    // without diamonds debt stays 0 and none fly.
    if (data.purchaseDiamond > 0)
        debt = ProxyManager::owedProxy()->Owe({"vip", {{Constant::Item::Diamond, "", data.purchaseDiamond}}});
    vipView->SetActive(true);
    vipRewardView->SetActive(false);
    topBar->SetActive(false);
    ShowBenefits();
    constexpr int fanfare = 3007;
    SoundExtension::PlaySound(fanfare);
}

void VipSubscribeSuccessPanel::End()
{
    // debt can also be 0 here, or one FlyDiamonds has already paid, since the dialog ends the
    // panel after a full run too.
    ProxyManager::owedProxy()->Pay(debt); // closed before all had landed
    Owner().Destroy();
}

void VipSubscribeSuccessPanel::ShowBenefits()
{
    auto show = [](Ref<Text> text, std::string_view format, int amount) {
        if (text) text->SetText(Format(format, amount));
    };
    auto percent = [](float rate) { return static_cast<int>(std::lround(rate * 100)); };
    txtDays->SetText(GameEntry::Localization()->Get("30390", GlobalVipDataManager::DaysOf(data.vipLevel)));
    show(txtMaxLive, "+{0}", data.maxLive);
    show(txtLevelMoves, "+{0}", data.levelMoves);
    show(txtCoinBonusRate, "+{0}%", percent(data.coinBonusRate));
    show(txtDiamondBonusRate, "+{0}%", percent(data.diamondBonusRate));

    rewards.Init(rewardSlot, rewardTrans, true);
    rewards.ShowEach(data.rewards, [](RewardItemCell& cell, const RewardItem& reward) { cell.RefreshUI(reward); });
}

void VipSubscribeSuccessPanel::TapToContinue()
{
    constexpr float beside = 375, slideTime = 0.5f;
    vipView->SetActive(false);
    vipRewardView->SetActive(true);
    UIExtension::FrontChanged(*GetAbove<UGuiForm>(), EventSystem::Click());
    // Read before the shift, because the slide has to end there: a target at x 40 jumps to 415 and
    // moves back to 40.
    float place = target->LocalPosition().x;
    target->SetLocalPosition(target->LocalPosition() + Vec3(beside, 0, 0));
    LocalMoveXTo(*target, place, slideTime);
}

void VipSubscribeSuccessPanel::TapToReturn()
{
    // A second tap would reset the count while flights are still in the air.
    if (std::exchange(isLeaving, true)) return;
    topBar->SetActive(true);
    // The Landed at the end takes this one off. Lives and diamonds together bring the count to 3,
    // and it reaches 0 when both are down and that call is made. Without the extra one, a flight
    // that landed at once would close the dialog before the next began. With nothing to fly it
    // closes right away.
    flights = 1; // until all have begun
    if (data.maxLive > 0 && txtMaxLive) {
        ++flights;
        EffectMoveManager::ShowLiveAnimation(txtMaxLive->Owner().Parent(), liveCellIcon, 0.7f, Bind(this, [this] {
                                                 EventManager::Instance().NotifyEvent(
                                                     Constant::Event::UserDataLiveChangeNotify);
                                                 Landed();
                                             }));
    }
    if (debt > 0) FlyDiamonds();
    Landed();
}

void VipSubscribeSuccessPanel::FlyDiamonds()
{
    ++flights;
    EffectMoveManager::ShowDiamondAnimation(target, diamondCellIcon, false, Bind(this, [this] {
                                                // Paid before Landed, which may close the dialog and
                                                // so destroy this panel.
                                                ProxyManager::owedProxy()->Pay(debt);
                                                Landed();
                                            }));
}

void VipSubscribeSuccessPanel::Landed()
{
    if (--flights == 0) closed();
}

} // namespace NerioGame
