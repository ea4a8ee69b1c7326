/*
 * Runs the wheel from the paid spin to the prize flying to the player. A tap takes the diamonds
 * and lets `LuckySpinManager` draw the slot first; `Spin` then acts out that result, and
 * `GetReward` hands over the prize. `m_status` gates taps and closing, while the manager's
 * `Reward` and `draw` tell whether a prize is still to be taken. `angle` stays between spins, so
 * the next one starts where the last stopped.
 */
#include "game/events/lucky_spin/lucky_spin_dialog.h"

#include <cmath>
#include <utility>

#include "engine/core/clock.h"
#include "engine/tween/tweens.h"
#include "game/data/sound_extension.h"
#include "game/events/lucky_spin/lucky_spin_manager.h"
#include "game/player/price.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/store/shop_dialog.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/trails/effect_move_manager.h"
#include "game/ui/ui_extension.h"
#include "game/ui/ui_testing.h"

namespace NerioGame {

REGISTER_TYPE(LuckySpinDialog);

constexpr int tickSound = 3011, standsSound = 3012;

// The level must equal the start level, so for a player who is already past it the wheel doesn't
// open by itself.
void LuckySpinDialog::WhenEntryHome()
{
    auto& info = LuckySpinManager::Instance().ChristSpinInfo;
    bool isDue = info && LuckySpinManager::AutoShowSpinDialogWhenToHome() &&
                 MatchGame::Common::PuzzleMatchManager::CurrentLevel() == info->start_level;
    if (!isDue || UITesting::IsOn()) return;
    // Cleared before the form opens, so a later return at the same level doesn't open it again.
    LuckySpinManager::SetAutoShowSpinDialogWhenToHome(false);
    UIExtension::OpenUIForm(UIFormType::LuckySpinDialog, byItself);
}

// --- Open and closed

void LuckySpinDialog::OnInit(const Any& userData)
{
    BaseDialog::OnInit(userData);
    cells.Init(cell, wheel, false);
}

void LuckySpinDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    source_type = userData.Or(0);
    // Idle must come before `TurnTo(0)`, or turning back from the last slot would sound a tick.
    m_status = SpinStatus::Idle;
    LuckySpinManager::Instance().Reward.reset();
    TurnTo(0);
    FillWheel();
    spinPrice->SetText(std::to_string(LuckySpinManager::SPIN_COST_DIAMOND_COUNT));
    spinArea->SetActive(true);
    rewardPanel->SetActive(false);
    winEffect->SetActive(false);
    AnalyticsRecorder::RecordLuckySpinShow(source_type);
}

void LuckySpinDialog::FillWheel()
{
    auto& prizes = LuckySpinManager::Instance().ChristSpinInfo->prizes;
    cells.ShowCount(static_cast<int>(prizes.size()));
    for (int i = 0; i < cells.ShownCount(); ++i) cells.GetItem(i)->Refresh(i, prizes[static_cast<size_t>(i)]);
}

void LuckySpinDialog::OnCloseClick()
{
    if (m_status == SpinStatus::Idle || m_status == SpinStatus::Fail) Close(true);
}

// However it closes, a prize that nobody has taken is given.
void LuckySpinDialog::OnClose(bool isShutdown, const Any& userData)
{
    rewardPanel->SetActive(false);
    // At shutdown the prize isn't paid here and stays owed.
    if (!isShutdown) LuckySpinManager::Instance().TakeReward()();
    BaseDialog::OnClose(isShutdown, userData);
    StopRoutines();
}

void LuckySpinDialog::Update()
{
    constexpr float blink = 0.5f; // s
    m_BgUpdateDiff += static_cast<float>(Clock::Delta());
    if (m_BgUpdateDiff < blink) return;
    // Keeps the remainder, so 0.52 s leaves 0.02 s for the next change and the rhythm doesn't
    // drift.
    m_BgUpdateDiff -= blink;
    m_BgSpriteIndex = (m_BgSpriteIndex + 1) % rimSprites.size();
    rim->SetSprite(rimSprites[m_BgSpriteIndex]);
}

// --- A spin

void LuckySpinDialog::OnClickSpin()
{
    if (m_status != SpinStatus::Idle && m_status != SpinStatus::Fail) return;
    constexpr int price = LuckySpinManager::SPIN_COST_DIAMOND_COUNT;
    if (!Price{price}.Take()) {
        UIExtension::OpenUIForm(
            UIFormType::ShopDialog,
            ShopDialog::Data{.SourceType = source_type, .PurchaseSuccessDialogEnterMutexQueue = false});
        return;
    }
    AnalyticsRecorder::RecordDiamondUse("lucky_wheel", price);
    LuckySpinManager::Instance().DoSpin(Bind(this, [this](int slot) { StartRoutine(Spin(slot)); }));
}

Routine LuckySpinDialog::Spin(int slot)
{
    turn = WheelTurn(angle, slot);
    during = 0;
    spinArea->SetActive(false);
    // Quick until 3 s, slowing until 5 s, rolling out until 8.2 s. The last frame may pass 8.2,
    // but `AngleAt` clamps the time, so the wheel still stops on the slot.
    while (during < WheelTurn::duration) {
        m_status = during < WheelTurn::quick                        ? SpinStatus::QuickSpin
                   : during < WheelTurn::quick + WheelTurn::slowing ? SpinStatus::SlowDown
                                                                    : SpinStatus::WaitResponse;
        co_await NextFrame();
        during += static_cast<float>(Clock::Delta());
        TurnTo(turn.AngleAt(during));
    }
    m_status = SpinStatus::Success;
    SoundExtension::PlaySound(standsSound);
    winEffect->SetActive(true);
    co_await Seconds(0.5f);
    SpinOver();
    co_await Seconds(0.5f);
    if (m_status == SpinStatus::Success) m_status = SpinStatus::Idle; // unless the next spin has begun
}

void LuckySpinDialog::TurnTo(float newAngle)
{
    // Rounds to the nearest slot, so the tick falls halfway between two: going from -22 to -23
    // degrees changes 0 to -1.
    auto slotAt = [](float at) { return std::floor(at / WheelTurn::slotAngle + 0.5f); };
    if (slotAt(newAngle) != slotAt(angle) && m_status != SpinStatus::Idle) Tick();
    angle = newAngle;
    wheel->SetLocalAngles({0, 0, angle});
}

// A peg passes the pointer.
void LuckySpinDialog::Tick()
{
    SoundExtension::PlaySound(tickSound);
    // At 500 degrees a second a tick comes every 0.09 s, well within the 0.4 s swing, so the old
    // tween must end first.
    KillTweens(*pointer);
    pointer->SetLocalAngles({0, 0, 16});
    LocalRotateTo(*pointer, Vec3(0), 0.4f).Ease(Ease::OutBack);
}

// --- The prize

void LuckySpinDialog::SpinOver()
{
    winEffect->SetActive(false);
    rewardCell->Show(*LuckySpinManager::Instance().Reward);
    rewardPanel->SetActive(true);
    rewardCell->Owner().SetLocalScale(1);
    ScaleTo(rewardCell->Owner(), 0.3f, 0.4f).From().Ease(Ease::OutBack);
}

// The player gets the second prize after the advert, even if the first one was taken or the wheel closed meanwhile.
void LuckySpinDialog::OnDoubleCollectClick()
{
    auto& manager = LuckySpinManager::Instance();
    if (!manager.Reward) return;
    // Draw and prize are copied now, because `Reward` may be gone or belong to another spin when
    // the advert ends.
    auto rewarded = [dialog = Ref(this), draw = manager.draw, prize = *manager.Reward] {
        auto& spins = LuckySpinManager::Instance();
        // The same number means that this prize is still untaken, so the panel can hand over both
        // at once.
        bool isOpen = dialog && spins.draw == draw;
        spins.DoubleReward(draw, prize);
        // Comes after `DoubleReward`, since it empties `Reward` and sets `draw` to 0.
        if (isOpen) dialog->GetReward(true);
    };
    BusinessManager::Instance().ShowRewardedAD("tu_lucky_spin_r", Bind(&manager, rewarded));
}

void LuckySpinDialog::GetReward(bool fromAd)
{
    auto& manager = LuckySpinManager::Instance();
    rewardPanel->SetActive(false);
    m_status = SpinStatus::Idle;
    // Emptying `Reward` makes a second tap end at the next line, so one prize flies once.
    auto reward = std::exchange(manager.Reward, std::nullopt);
    if (!reward) return;
    bool showsSilver = fromAd && GlobalVipDataManager::Instance().ShowAdRewardSliverTip();
    Fly(*reward, showsSilver ? GlobalVipDataManager::AD_SLIVER_COIN : 0, manager.TakeReward());
    spinArea->SetActive(true);
}

// An advert also brings silver coins. The player has them already; here they only fly.
void LuckySpinDialog::Fly(const RewardItem& reward, int silverCoins, Action<> give)
{
    Ref<Object> from = rewardCell->Owner();
    // Silver coins fly together with the advert's: a doubled 10 makes 20 plus `AD_SLIVER_COIN`.
    if (reward.rewardID == Constant::Item::SliverCoin)
        return addSliverCoinAnim->ShowAnim(reward.rewardNum + silverCoins, give);
    // Bound to the manager, so that the prize is given even if the dialog is gone; only the silver
    // flight needs the dialog.
    Action<> arrived = Bind(&LuckySpinManager::Instance(), [dialog = Ref(this), silverCoins, give] {
        give();
        if (dialog && silverCoins > 0) dialog->addSliverCoinAnim->ShowAnim(silverCoins);
    });
    if (reward.rewardID == Constant::Item::Coin) {
        EffectMoveManager::ShowCoinAnimation(from, coinIcon, false, arrived);
    } else if (reward.rewardID == Constant::Item::Diamond) {
        EffectMoveManager::ShowDiamondAnimation(from, diamondIcon, false, arrived);
    } else {
        // Other prizes are given at once, before their animation starts.
        arrived();
        EffectMoveManager::ShowBoosterAnim(from, 0.8f, from);
    }
}

} // namespace NerioGame
