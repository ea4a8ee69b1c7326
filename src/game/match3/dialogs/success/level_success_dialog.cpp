/*
 * Takes a won level from booking the winnings to the way out. OpenLevelSuccessPopup records them
 * as owed before the dialog opens, and pays them at once if it can't. OnOpen leads through the
 * extra diamonds to BeginChoice, which offers the wheel, the coin advert or neither, and
 * ShowWhatFollows plays the bonus and the activities before ShowExits brings the buttons. Leave
 * lets the winnings fly and pays each currency on arrival; if something else closes the dialog,
 * OnClose pays.
 */
#include "game/match3/dialogs/success/level_success_dialog.h"

#include <algorithm>
#include <array>

#include "engine/core/format.h"
#include "engine/core/lease.h"
#include "engine/core/log.h"
#include "engine/tween/tweens.h"
#include "engine/ui/canvas.h"
#include "game/framework/game_entry.h"
#include "game/levels/level_config_manager.h"
#include "game/levels/level_strategy_manager.h"
#include "game/match3/dialogs/success/level_success_exits.h"
#include "game/services/analytics/ab_experiment_manager.h"
#include "game/services/analytics/analytics_recorder.h"
#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

// After these levels there is a task or a part of the story to see at home, so "Next" is hidden.
static constexpr int firstLevelWithNext = 15;
static constexpr std::array hideNextList = {17, 18, 23, 26, 28, 30, 31, 36, 46, 50};

// Diamonds are passed in on their own, because the amount owed at the win and the one the dialog
// starts with can differ: 10 with 5 extra in a bonus level are owed as 15, but OnOpen begins with
// 10.
static LevelWinnings WinningsOf(const LevelSuccessDialogData& data, int diamonds)
{
    return {.levelNum = data.levelNum,
            .coins = data.RewardCoinCount,
            .diamonds = diamonds,
            .money = data.RewardMoneyCount,
            .isBonusLevel = data.bonusLevel,
            .debt = data.debt};
}

void LevelSuccessDialog::OpenLevelSuccessPopup(LevelSuccessDialogData data)
{
    int diamonds =
        data.bonusLevel ? data.RewardDiamondCount + data.extraRewardDiamondCount : 0; // others have the wheel
    LevelWinnings winnings = WinningsOf(data, diamonds);
    // Owe comes before the dialog, and its debt goes back into the data, so that the dialog pays
    // what was booked here.
    winnings.Owe();
    data.debt = winnings.debt;
    LevelSuccessExits::CheckActivityQueue->clear();
    if (!UIExtension::OpenUIForm(UIFormType::LevelSuccessDialogExp, data)) {
        winnings.Pay();
        data.events.PayGifts();
        LevelSuccessExits::StartNextLevel();
    }
    if (!data.bonusLevel) AnalyticsRecorder::RecordLevelSuccess(2, data.levelNum, "show");
}

void LevelSuccessDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.As<LevelSuccessDialogData>();
    won = WinningsOf(data, data.RewardDiamondCount);
    isClosing = false;
    for (auto& part : {extraDiamondObj, goldBenefitsICon, diamondVipICon}) part->SetActive(false);
    diamondcell->SetActive(data.RewardDiamondCount > 0 || data.extraRewardDiamondCount > 0);
    for (auto& cell : {moneycell, moneyCounter->Parent()}) cell->SetActive(data.RewardMoneyCount != 0);
    ShowWinnings(won);
    AddEventListener(Constant::Event::OnBuyVipSuccess, Bind(this, &LevelSuccessDialog::UpdateAdBtnVipUI));
    if (!data.bonusLevel) AnalyticsRecorder::RecordLevelSuccess(1, data.levelNum, "show");

    // Hides the areas until the extra diamonds have been shown and the choice begins.
    SwitchStatus(Status::Empty);
    if (data.extraRewardDiamondCount > 0)
        StartRoutine(ShowExtraDiamondAnim());
    else
        BeginChoice();
}

// If something other than its own buttons closes the dialog, the winnings are paid here.
void LevelSuccessDialog::OnClose(bool isShutdown, const Any& userData)
{
    if (!isClosing && !isShutdown) {
        won.Pay();
        data.events.PayGifts();
    }
    BaseDialog::OnClose(isShutdown, userData);
}

void LevelSuccessDialog::ShowWinnings(const LevelWinnings& shown)
{
    CoinText->SetText(Format("+{0}", shown.coins));
    moneyTxt->SetText(Format("+{0}", shown.money));
    DiamondText->SetText(shown.diamonds > 0 ? Format("+{0}", shown.diamonds) : "?");
}

void LevelSuccessDialog::BeginChoice()
{
    constexpr int coinsNotToDouble = 200;
    if (data.bonusLevel) {
        won.diamonds = data.RewardDiamondCount;
        // In a bonus level 150 coins lead to the advert that doubles them, while 200 or more go
        // straight on.
        if (data.RewardCoinCount < coinsNotToDouble)
            SwitchStatus(Status::CoinAd);
        else
            GoOn();
    } else if (data.RewardDiamondCount > 0) {
        SwitchStatus(Status::Spin);
    } else {
        Take(0); // nothing to multiply
    }
}

static void Show(Object& area, bool isShown)
{
    area.SetActive(isShown);
    if (!isShown) return;
    constexpr float seconds = 0.3f;
    auto group = area.Get<CanvasGroup>();
    // Starts from invisible each time, so an area that was shown before fades in again.
    group->SetAlpha(0);
    FadeTo(*group, 1, seconds);
}

void LevelSuccessDialog::SwitchStatus(Status next)
{
    status = next;
    Log::Info("Current_State-->{0}", NameOf(next));
    Show(*SpinArea, next == Status::Spin);
    Show(*CoinAdBtnArea, next == Status::CoinAd);
    // Both stay hidden whatever the status, since ShowExits brings in the right one after the
    // bonus and the activities.
    Show(*ContinueArea, false);
    Show(*TapToGetArea, false);
    levelRewardProcessBar->Hide();
    if (next == Status::Spin) StartWheel();
    if (next == Status::CoinAd) CoinAdText->SetText(GameEntry::Localization()->Get("10017") + "  ×2");
}

bool LevelSuccessDialog::WasHard() const
{
    return LevelStrategyManager::Instance().GetPosition(LevelConfigManager::GetMapLevel(data.levelNum)) > 0;
}

Routine LevelSuccessDialog::ShowWhatFollows(LevelWinnings withBonus)
{
    // The parts run strictly in turn, each awaited before the next starts, and the exits come as
    // the callback of the reward bar.
    auto bonus = StartRoutine(ShowBonus(withBonus));
    co_await bonus;
    auto activities = StartRoutine(ShowActivities());
    co_await activities;
    levelRewardProcessBar->Load(Bind(this, &LevelSuccessDialog::ShowExits));
}

void LevelSuccessDialog::ShowExits()
{
    // Level 14 hides Next for being too early, 15 shows it and 17 hides it again through the list.
    bool hidesNext = data.levelNum < firstLevelWithNext || std::ranges::count(hideNextList, data.levelNum) > 0;
    NextButton->SetActive(!hidesNext);
    TapToReturnArea->Rect()->SetAnchors({0, 0}, {1, hidesNext ? 0.4f : 0.3f}); // alone it takes the button's place
    Show(*ContinueArea, status == Status::Continue);
    Show(*TapToGetArea, status == Status::TapToGet);
}

void LevelSuccessDialog::OnClickNextBtn()
{
    Exit next = [](const LevelSuccessDialogData& won) {
        LevelSuccessExits::DoNextAction(won.levelNum, won.bonusLevel);
    };
    if (status == Status::Continue) Leave(next);
}

void LevelSuccessDialog::BackToDressUp()
{
    Leave(&LevelSuccessExits::DoBackAction);
}

// Pays a currency when the last of its flying pieces arrives, even if the dialog has closed by then.
static TrailPlayUI::Reached PayAtLast(const LevelWinnings& won, int32_t currency)
{
    // The winnings are captured by value and bound to the trails, not to the dialog. With 8
    // pieces, the one that finds 7 arrived before it would pay.
    return Bind(&TrailPlayUI::Instance(), [won, currency](int before) {
        if (before + 1 == TrailPlayUI::piecesGained) won.Pay(currency);
    });
}

void LevelSuccessDialog::Leave(Exit exit)
{
    // HasExits must be tested first: a refused click would otherwise set isClosing and block the
    // real one later. The exchange lets only the first accepted call through, so a second click
    // can't start the flights again.
    if (!HasExits() || std::exchange(isClosing, true)) return;
    levelRewardProcessBar->Hide();
    BeforeCoinAndDiamondAnim();
    auto& trails = TrailPlayUI::Instance();
    auto close = [this, exit, dialog = Lease<LevelSuccessDialog>(this)] {
        if (dialog) StartRoutine(DelayAction(0.1f, Bind(this, [this, exit] { CloseFor(exit); })));
    };
    constexpr float bend = -2;
    if (AbExperimentManager::Instance().GetLevelRewardVariant() > 0) {
        int extra = data.extraRewardDiamondCount;
        AnalyticsRecorder::RecordLevelExtraCoin("normal", data.LeftStep, 0, 0, extra, extra);
    }
    // Coins fly whatever their number, because this flight carries the callback that closes the
    // dialog; money and diamonds fly only when there are some.
    trails.ShowCoin(MidCoinImage, coinCounter, false, Bind(this, close), true, bend,
                    PayAtLast(won, Constant::Item::Coin));
    if (won.money > 0)
        trails.ShowMoney(MidMoneyImage, moneyCounter, false, {}, false, bend, PayAtLast(won, Constant::Item::Money));
    if (won.diamonds > 0)
        trails.ShowDiamond(MidDiamondImage, diamondCounter, false, {}, false, bend,
                           PayAtLast(won, Constant::Item::Diamond));
}

void LevelSuccessDialog::CloseFor(Exit exit)
{
    // isClosing is already set, so OnClose leaves the payment to the flying pieces.
    UIExtension::CloseUIForm(*this);
    exit(data);
}

} // namespace NerioGame
