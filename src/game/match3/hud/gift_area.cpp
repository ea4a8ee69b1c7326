/*
 * Flies a balloon with a randomly drawn booster over the level and pays that booster out after a
 * rewarded advert. Chained tweens carry the flight; a tap cuts it short and opens the advert,
 * whose callback fills the inventory and then tells whoever started the flight. The drawn booster
 * and that callback are kept after the balloon is hidden, so the payout doesn't depend on the
 * flight.
 */
#include "game/match3/hud/gift_area.h"

#include "engine/core/random.h"
#include "engine/tween/tweens.h"
#include "game/player/booster_inventory.h"
#include "game/services/analytics/level_events.h"
#include "game/shop/ads/business_manager.h"
#include "game/ui/ugui_form.h"

namespace NerioGame {

REGISTER_TYPE(GiftArea);

void GiftArea::PlayAnimation(Action<BoosterType> granted)
{
    using enum BoosterType;
    // One index picks both the booster and its picture, so `BallonSprites` must have the same
    // order and at least as many entries.
    static constexpr BoosterType s_RewardBoosters[] = {Lollipop, Bomb, Switch, ColorBomb};
    m_CompletionHandle = std::move(granted);
    int chosen = Random::Range(0, static_cast<int>(std::size(s_RewardBoosters)));
    m_RewardBooster = s_RewardBoosters[chosen];
    boxGift->SetSprite(BallonSprites.at(static_cast<size_t>(chosen)));
    DoLanding();
    AnalyticsRecorder::RecordGiftAreaAction("show");
}

// The balloon comes in, sways above the board, and leaves.
void GiftArea::DoLanding()
{
    constexpr float comesIn = 1.5f, sways = 5, rises = 8.25f, waits = 1.5f, leaves = 2, tilt = 10;
    GoBack();
    Object& balloon = boxGift->Owner();
    balloon.SetActive(true);
    LocalMoveTo(balloon, middleR->LocalPosition(), comesIn).Ease(Ease::Linear);
    LocalMoveXTo(balloon, middleL->LocalPosition().x, sways)
        .Ease(Ease::InOutQuad)
        .Delay(comesIn)
        .Loops(-1, LoopKind::Yoyo);
    LocalRotateTo(balloon, {0, 0, -tilt}, 0.5f).Ease(Ease::Linear).Delay(comesIn);
    LocalRotateTo(balloon, {0, 0, tilt}, 1).Ease(Ease::Linear).Delay(comesIn + 0.5f).Loops(-1, LoopKind::Yoyo);
    LocalMoveYTo(balloon, endPos->LocalPosition().y, rises)
        .Ease(Ease::Linear)
        .Delay(comesIn)
        .OnComplete(Bind(this, [=, this] {
            // Sway and tilt loop without end and would pull against the exit. Entrance 1.5 s, rise
            // 8.25, wait 1.5 and exit 2 make 13.25 s for an untouched balloon.
            KillTweens(boxGift->Owner());
            LocalMoveTo(boxGift->Owner(), endPos2->LocalPosition(), leaves)
                .Ease(Ease::Linear)
                .Delay(waits)
                .OnComplete(Bind(this, &GiftArea::GoBack));
        }));
}

// Also the reset before a flight: tweens are killed first, or an old one could move the balloon
// off its start again.
void GiftArea::GoBack()
{
    Object& balloon = boxGift->Owner();
    KillTweens(balloon);
    balloon.SetLocalPosition(startPos->LocalPosition());
    balloon.SetLocalAngles(Vec3(0));
    balloon.SetActive(false);
}

void GiftArea::StopAnimation()
{
    if (!UGuiForm::isLevelTested()) GoBack();
}

void GiftArea::OnBoxGift()
{
    GoBack();
    BusinessManager::Instance().ShowRewardedAD("tu_level_tool_pop_r", Bind(this, &GiftArea::OnAdRewarded));
    AnalyticsRecorder::RecordGiftAreaAction("click");
}

void GiftArea::OnAdRewarded()
{
    BoosterInventory::AddBooster(m_RewardBooster, 1, "balloon_ad", true, 0);
    m_CompletionHandle(m_RewardBooster);
}

} // namespace NerioGame
