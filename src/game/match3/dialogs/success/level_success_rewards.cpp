// What the player makes of the diamonds and coins of a won level

#include <cmath>

#include "engine/core/format.h"
#include "engine/core/lease.h"
#include "engine/tween/tweens.h"
#include "game/framework/game_entry.h"
#include "game/match3/dialogs/success/level_success_dialog.h"
#include "game/match3/dialogs/success/pop_and_fly.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/shop/ads/business_manager.h"
#include "game/shop/ads/oops_manage.h"
#include "game/shop/vip/add_sliver_coin_anim.h"
#include "game/shop/vip/global_vip_data_manager.h"
#include "game/ui/ui_manager.h"

namespace NerioGame {

// --- Diamonds that were found on the board join those of the level.

Routine LevelSuccessDialog::ShowExtraDiamondAnim()
{
    extraDiamondCount->SetText(Format("+{0}", data.extraRewardDiamondCount));
    co_await Seconds(0.7);
    Tween flight = PopAndFly(*extraDiamondObj, MidDiamondImage->Position());
    co_await Until([flight] { return !flight.IsRunning(); });
    // Two loops of 0.1 s swell the image and bring it back, which fits into the 0.3 s wait below.
    ScaleTo(*MidDiamondImage, 1.2f, 0.1f).Ease(Ease::Linear).Loops(2, LoopKind::Yoyo);
    co_await Seconds(0.3);
    // The found diamonds are added before the choice begins, so the wheel multiplies them too: 10
    // and 5 found make 15, and a factor of 3 gives 45.
    data.RewardDiamondCount += data.extraRewardDiamondCount;
    DiamondText->SetText(Format("+{0}", data.RewardDiamondCount));
    co_await Seconds(0.5);
    BeginChoice();
}

// --- The wheel

void LevelSuccessDialog::StartWheel()
{
    // ClickDoubleBtn uses the same limit to skip the advert. Both have to change together, or the
    // icon would promise something else than the button does.
    bool isFree = data.levelNum < 2; // the first time
    adIcon->SetActive(!isFree);
    spinNormalBtn->SetActive(!isFree);
    // This follows the lines above because it may switch the advert icon off again; in the other
    // order the icon would come back for VIPs.
    UpdateAdBtnVipUI();
    // The callback only shows what the current factor would bring, such as "+30" and "30" for
    // factor 3 and 10 diamonds. What is booked is worked out in DirectGetDiamond.
    wheel->StartPointShake(Bind(this, [this](int factor) {
        std::string diamonds = std::to_string(factor * data.RewardDiamondCount);
        DiamondText->SetText("+" + diamonds);
        DoubleBtnCoinText->SetText(diamonds);
    }));
}

void LevelSuccessDialog::UpdateAdBtnVipUI()
{
    auto& vip = GlobalVipDataManager::Instance();
    bool needsNoAdvert = vip.Enable() && vip.hasDiamondVip;
    vipPriviNoAdTips->SetActive(needsNoAdvert);
    if (needsNoAdvert) adIcon->SetActive(false);
}

void LevelSuccessDialog::ClickDoubleBtn()
{
    if (status != Status::Spin) return;
    // The wheel stops before the advert starts, so that the factor read afterwards is the one the
    // player stopped at.
    wheel->Stop();
    if (!data.bonusLevel) AnalyticsRecorder::RecordLevelSuccess(1, data.levelNum, "click", "ad_get");
    if (data.levelNum < 2 || GlobalVipDataManager::Instance().hasDiamondVip) return DirectGetDiamond();

    OopsManage::SetOopsRewardCount(data.RewardCoinCount);
    // The advert may end after the dialog is gone, so the callback holds a lease and asks it
    // before it touches anything.
    auto rewarded = [dialog = Lease<LevelSuccessDialog>(this)] {
        if (!dialog || dialog->status != Status::Spin) return; // too late: the player has chosen
        dialog->DirectGetDiamond();
        dialog->addSliverCoinAnim->ShowForAdvert();
    };
    BusinessManager::Instance().ShowRewardedAD("tu_level_get_double_r", Bind(this, rewarded));
}

void LevelSuccessDialog::DirectGetDiamond()
{
    // This has to be set before Take, which books the winnings and writes down how they were
    // gained.
    won.isRaised = true;
    Take(wheel->Factor() * data.RewardDiamondCount);
}

void LevelSuccessDialog::ClickNormalBtn()
{
    if (status != Status::Spin) return;
    if (!data.bonusLevel) AnalyticsRecorder::RecordLevelSuccess(1, data.levelNum, "click", "free_get");
    Take(0);
}

// --- What was chosen

void LevelSuccessDialog::Take(int diamonds)
{
    won.diamonds = diamonds;
    diamondcell->SetActive(diamonds > 0);
    GoOn();
}

void LevelSuccessDialog::GoOn()
{
    // Booking comes before any animation. Owe adds the VIP share to what it books but leaves `won`
    // as it is, so the first numbers shown are the plain ones and ShowBonus raises them later.
    won.Owe();
    ShowWinnings(won);
    // From here on the buttons of the choice and a late advert find another status and do nothing,
    // so the winnings can't be chosen twice.
    SwitchStatus(WasHard() && !data.bonusLevel ? Status::TapToGet : Status::Continue);
    StartRoutine(ShowWhatFollows(won.WithBonus()));
}

// Adds one badge's way to its winnings. Each way is inserted at time 0, so two badges move side by
// side.
static void JumpIn(Sequence& all, Object& badge, Object& target)
{
    constexpr float height = 1, time = 0.5f;
    Sequence way(&badge);
    badge.SetLocalScale(0.0f);
    badge.SetActive(true);
    // The badge pops up and rests for 0.55 s in all, then jumps for 0.5 s, so it lands after 1.05
    // s.
    way.Append(ScaleTo(badge, 1.1f, 0.2f)).Append(ScaleTo(badge, 1, 0.05f)).Wait(0.3f);
    way.Append(JumpTo(badge, target.Position(), height, 1, time));
    // The resting place is read now, while the sequence is built and the badge hasn't moved. Read
    // inside the callback, it would be the place where the badge landed.
    way.Call(Bind(&badge, [&badge, rest = badge.LocalPosition()] {
        badge.SetActive(false);
        badge.SetLocalPosition(rest);
    }));
    way.Append(ScaleYTo(target, 0.8f, 0.075f).Loops(2, LoopKind::Yoyo));
    all.Insert(0, way);
}

Routine LevelSuccessDialog::ShowBonus(LevelWinnings withBonus)
{
    // The product of floats need not be a whole number, so it is rounded: a rate of 0.15 reads
    // "+15%".
    auto percent = [](float rate) { return Format("+{0}%", std::round(rate * 100)); };
    Sequence badges(this);
    // The sums are compared, not the rates. A share that is cut to 0, such as a tenth of 5 coins,
    // shows no badge.
    if (withBonus.coins > won.coins) {
        txtCoinBonus->SetText(percent(GlobalVipDataManager::Instance().GetCoinBonusRate()));
        JumpIn(badges, *goldBenefitsICon, *MidCoinImage);
    }
    if (withBonus.diamonds > won.diamonds) {
        txtDiamondBonus->SetText(percent(GlobalVipDataManager::Instance().GetDiamondBonusRate()));
        JumpIn(badges, *diamondVipICon, *MidDiamondImage);
    }
    Tween shown = badges;
    co_await Until([shown] { return !shown.IsRunning(); });
    ShowWinnings(withBonus);
}

// --- The coins of a bonus level

void LevelSuccessDialog::OnCoinNormalBtnClick()
{
    if (status != Status::CoinAd) return;
    AnalyticsRecorder::RecordBonusLevelSuccess(2, std::to_string(data.levelNum),
                                               MatchGame::Common::PuzzleMatchManager::PassBonusLevelCount(), won.coins);
    GoOn();
}

void LevelSuccessDialog::OnCoinAdBtnClick()
{
    OopsManage::SetOopsRewardCount(data.RewardCoinCount);
    auto rewarded = [dialog = Lease<LevelSuccessDialog>(this)] {
        if (!dialog || dialog->status != Status::CoinAd) return;
        // The coins are doubled before the call below, which reports and books them: 300 become
        // 600 in both places. That call also moves the status on, so a second reward is refused.
        dialog->won.coins *= 2;
        dialog->OnCoinNormalBtnClick();
    };
    BusinessManager::Instance().ShowRewardedAD("tu_bonus_coin_r", Bind(this, rewarded));
}

void LevelSuccessDialog::ClickDiamondAdFreeTips()
{
    UIManager::Toast(GameEntry::Localization()->Get("30546"));
}

} // namespace NerioGame
