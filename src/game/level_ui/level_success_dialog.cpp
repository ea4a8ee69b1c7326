/*
 * Shows what a won level brought and pays it as the player leaves. The winnings are stored before
 * the form opens, so they can be paid even if it fails to open or is closed from elsewhere.
 * BeginChoice picks the wheel, the coin advert or neither; ShowWhatFollows then plays the bonus
 * and the activities before the exits appear. Leave sends the winnings flying, and their landing
 * pays them and closes the dialog. The status decides which area is visible, and isClosing
 * separates a regular exit from any other closing.
 */
#include "game/level_ui/level_success_dialog.h"

#include <algorithm>
#include <array>

#include "engine/core/format.h"
#include "engine/core/lease.h"
#include "engine/core/log.h"
#include "game/framework/game_entry.h"
#include "game/level_ui/level_config_manager.h"
#include "game/level_ui/level_strategy_manager.h"
#include "game/level_ui/level_success_exits.h"
#include "game/services/analytics_recorder.h"
#include "game/ui/trails/trail_play_ui.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

// After these there is a task or a story to see at home.
static constexpr int firstLevelWithNext = 15;
static constexpr std::array hideNextList = {17, 18, 23, 26, 28, 30, 31, 36, 46, 50};

void LevelSuccessDialog::OpenLevelSuccessPopup(LevelSuccessDialogData data)
{
    LevelWinnings::PayAll(); // of an earlier level
    // With 3 diamonds and 2 extra, a bonus level stores 5 and an ordinary one stores 0.
    int diamonds =
        data.bonusLevel ? data.RewardDiamondCount + data.extraRewardDiamondCount : 0; // others have the wheel
    LevelWinnings{data.levelNum, data.RewardCoinCount, diamonds, data.RewardMoneyCount}.Store();
    LevelSuccessExits::CheckActivityQueue->clear();
    // Without the form there is no exit that could pay or lead on, so both happen here at once.
    if (!UIExtension::OpenUIForm(UIFormType::LevelSuccessDialogExp, data)) {
        LevelWinnings::PayAll();
        LevelSuccessExits::StartNextLevel();
    }
    if (!data.bonusLevel) AnalyticsRecorder::RecordLevelSuccess(2, data.levelNum, "show");
}

void LevelSuccessDialog::OnOpen(const Any& userData)
{
    BaseDialog::OnOpen(userData);
    data = userData.As<LevelSuccessDialogData>();
    // The dialog's own tally, for labels and flights. It leaves out the extra diamonds, which the
    // stored winnings of a bonus level already include.
    won = {data.levelNum, data.RewardCoinCount, data.RewardDiamondCount, data.RewardMoneyCount};
    isClosing = false;
    for (auto& part : {extraDiamondObj, goldBenefitsICon, diamondVipICon}) part->SetActive(false);
    diamondcell->SetActive(data.RewardDiamondCount > 0 || data.extraRewardDiamondCount > 0);
    moneycell->SetActive(data.RewardMoneyCount != 0);
    ShowWinnings(won);
    AddEventListener(Constant::Event::OnBuyVipSuccess, Bind(this, &LevelSuccessDialog::UpdateAdBtnVipUI));
    if (!data.bonusLevel) AnalyticsRecorder::RecordLevelSuccess(1, data.levelNum, "show");

    // Hides the choices and exits while the extra diamonds are shown.
    SwitchStatus(Status::Empty);
    if (data.extraRewardDiamondCount > 0)
        StartRoutine(ShowExtraDiamondAnim());
    else
        BeginChoice();
}

// Closed by something else than its own buttons
void LevelSuccessDialog::OnClose(bool isShutdown, const Any& userData)
{
    // After Leave has set isClosing, the landing flights do the paying. On shutdown nothing is
    // paid here.
    if (!isClosing && !isShutdown) LevelWinnings::PayAll();
    BaseDialog::OnClose(isShutdown, userData);
}

void LevelSuccessDialog::ShowWinnings(const LevelWinnings& shown)
{
    CoinText->SetText(Format("+{0}", shown.coins));
    moneyTxt->SetText(Format("+{0}", shown.money));
    // No diamonds yet reads as a question mark, not as "+0".
    DiamondText->SetText(shown.diamonds > 0 ? Format("+{0}", shown.diamonds) : "?");
}

void LevelSuccessDialog::BeginChoice()
{
    constexpr int coinsNotToDouble = 200;
    if (data.bonusLevel) {
        won.diamonds = data.RewardDiamondCount;
        // 150 coins bring the offer to double them by an advert; 200 or more go straight on.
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

void LevelSuccessDialog::SwitchStatus(Status next)
{
    status = next;
    Log::Info("Current_State-->{0}", NameOf(next));
    SpinArea->SetActive(next == Status::Spin);
    CoinAdBtnArea->SetActive(next == Status::CoinAd);
    // Each switch hides both exits, even for Continue and TapToGet; ShowExits brings back the
    // right one later.
    ContinueArea->SetActive(false);
    TapToGetArea->SetActive(false);
    levelRewardProcessBar->Hide();
    if (next == Status::Spin) StartWheel();
    if (next == Status::CoinAd) CoinAdText->SetText(GameEntry::Localization()->Get("10017") + "  ×2");
}

bool LevelSuccessDialog::WasHard() const
{
    // Counts hard and very hard levels alike.
    return LevelStrategyManager::Instance().GetPosition(LevelConfigManager::GetMapLevel(data.levelNum)) > 0;
}

Routine LevelSuccessDialog::ShowWhatFollows(LevelWinnings withoutBonus)
{
    // Each part is awaited before the next starts. ShowExits is handed to the progress bar as its
    // callback, so the exits wait for the bar too.
    auto bonus = StartRoutine(ShowBonus(withoutBonus));
    co_await bonus;
    auto activities = StartRoutine(ShowActivities());
    co_await activities;
    levelRewardProcessBar->Load(false, Bind(this, &LevelSuccessDialog::ShowExits), true);
}

void LevelSuccessDialog::ShowExits()
{
    // Level 14 lies below the first level and 17 is in the list, so both hide the button; 16 shows
    // it.
    bool hidesNext = data.levelNum < firstLevelWithNext || std::ranges::count(hideNextList, data.levelNum) > 0;
    NextButton->SetActive(!hidesNext);
    ContinueArea->SetActive(status == Status::Continue);
    TapToGetArea->SetActive(status == Status::TapToGet);
}

void LevelSuccessDialog::OnClickNextBtn()
{
    if (status == Status::Continue) Leave(&LevelSuccessExits::DoNextAction);
}

void LevelSuccessDialog::BackToDressUp()
{
    Leave(&LevelSuccessExits::DoBackAction);
}

// The winnings fly to their counters and are paid there, whatever becomes of the dialog meanwhile.
void LevelSuccessDialog::Leave(Exit exit)
{
    // The order matters: a tap before the exits are there returns without setting isClosing, so a
    // later one still works. Once it is set, further taps do nothing, and OnClose leaves the
    // paying to the flights.
    if (!HasExits() || std::exchange(isClosing, true)) return;
    levelRewardProcessBar->Hide();
    BeforeCoinAndDiamondAnim();
    auto& trails = TrailPlayUI::Instance();
    // Bound to the trails and holding a mere lease, so the coins are paid even if the dialog has
    // gone; closing is then skipped.
    auto landed = [exit, dialog = Lease<LevelSuccessDialog>(this)] {
        LevelWinnings::PayCoins();
        if (!dialog) return;
        constexpr float seen = 0.1f;
        auto close = [exit, &form = *dialog] { form.CloseFor(exit); };
        dialog->StartRoutine(dialog->DelayAction(seen, Bind(dialog.Get(), close)));
    };
    // Flies even for 0 coins, because its landing is what closes the dialog. Money and diamonds
    // can be left out.
    trails.ShowCoin(MidCoinImage, coinCounter, false, Bind(&trails, landed));
    if (won.money > 0) trails.ShowMoney(MidMoneyImage, moneyCounter, false, &LevelWinnings::PayMoney, false);
    if (won.diamonds > 0)
        trails.ShowDiamond(MidDiamondImage, diamondCounter, false, &LevelWinnings::PayDiamonds, false);
}

void LevelSuccessDialog::CloseFor(Exit exit)
{
    // The exit runs after the form has been told to close, so whatever it opens doesn't compete
    // with this dialog.
    UIExtension::CloseUIForm(*this);
    exit(data.levelNum, data.bonusLevel);
}

} // namespace NerioGame
