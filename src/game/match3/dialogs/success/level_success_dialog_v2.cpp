/*
 * Plays the progress of the running events as one chain of animations, each starting when the one
 * before has ended. ShowActivities awaits ShowEvents and then ShowCoinRush. Below them, each
 * event's step returns at once if the event has nothing to show. Otherwise it starts a cell with a
 * callback from CellIsDone and sleeps in WaitForCell until that callback has come. The counters
 * lastCell and lastDone link the two, so CellIsDone has to be called before WaitForCell. Meanwhile
 * OnUpdate looks for a tap that hastens the chain.
 */
#include "game/match3/dialogs/success/level_success_dialog_v2.h"

#include <algorithm>

#include "app/forms.h"
#include "engine/core/input.h"
#include "engine/tween/tweens.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/events/level_track/level_reward_process_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/match3/board/sound_manager.h"
#include "game/match3/dialogs/success/pop_and_fly.h"

namespace NerioGame {

REGISTER_TYPE(LevelSuccessDialogV2);

using MatchGame::Common::SoundManager;

// The streak is asked of its manager each time, while savings, crowns and collected tiles come
// with the data that the dialog was opened with.
static bool HasWinStreak()
{
    return StreakWinManager::Instance().ShowInMatchGame();
}

// --- The dialog

void LevelSuccessDialogV2::OnOpen(const Any& userData)
{
    NeedAnimation = false;
    // Both bars go off before the base opens, so that nothing the base starts shows them too
    // early.
    activityBar->SetActive(false);
    valueBar->SetActive(false);
    LevelSuccessDialog::OnOpen(userData);
    dogAnim->PlayDog(MatchGame::UI::DogState::gaoxing);
    SoundManager::Instance().PlaySound("congratulations");
}

void LevelSuccessDialogV2::OnClose(bool isShutdown, const Any& userData)
{
    // The haste lasts as long as the optional holds a value, so it has to end here if the dialog
    // closes in the middle of an animation.
    hurry.reset();
    LevelSuccessDialog::OnClose(isShutdown, userData);
    corvelleSeasonSuccessCell->Close();
}

// A tap speeds up the animations of this dialog, but not of those that open over it, such as the season's ladder.
void LevelSuccessDialogV2::OnUpdate(float seconds, float realSeconds)
{
    constexpr float haste = 2.5f;
    LevelSuccessDialog::OnUpdate(seconds, realSeconds);
    // Before the choice a tap is meant for the buttons and must not hasten anything. GoOn sets one
    // of these two states once the choice is made.
    bool hasChosen = CurrentStatus() == Status::Continue || CurrentStatus() == Status::TapToGet;
    bool isInFront = Form() && Form()->Group()->Current() == Form();
    // The haste also ends once the ways on are shown. While it lasts, further taps do nothing, as
    // `hurry` is already set.
    if (!hasChosen || !isInFront || HasExits())
        hurry.reset();
    else if (!hurry && Input::WentDown())
        hurry.emplace(haste);
}

void LevelSuccessDialogV2::BeforeCoinAndDiamondAnim()
{
    activityBar->SetActive(false);
    LevelSuccessDialog::BeforeCoinAndDiamondAnim();
}

// --- One event after the other

// Whether there are events whose cells stay until the player leaves.
bool LevelSuccessDialogV2::HasCells() const
{
    // The collected tiles don't count here: their bar is switched off again at the end of
    // ShowCollectActivity, so the buttons need not make way for it.
    return data.events.savingsBefore || HasWinStreak() || data.events.crowns;
}

// Makes room under the panel for the first gifts, the events and the buttons.
void LevelSuccessDialogV2::MakeRoom()
{
    constexpr float gifts = 126, events = 102, isFree = 68;
    float top = LevelRewardProcessManager::IsActive() ? -gifts : 0;
    activityBar->Rect()->SetPosition({0, top});
    // The buttons move down or stay, but never up. With gifts and cells this is 68 - 126 - 102 =
    // -160, with gifts alone -58, with cells alone -34, and with neither 68 is cut to 0.
    float ways = std::min(isFree + top - (HasCells() ? events : 0), 0.0f);
    for (auto& way : {ContinueArea, TapToGetArea}) way->Rect()->SetPosition({0, ways});
}

Routine LevelSuccessDialogV2::ShowActivities()
{
    // This has to come first: ShowEvents keeps the height that is set here and changes only x.
    MakeRoom();
    if (HasCells() || data.events.collected) {
        auto events = StartRoutine(ShowEvents());
        co_await events;
    }
    auto race = StartRoutine(ShowCoinRush());
    co_await race;
}

Routine LevelSuccessDialogV2::ShowEvents()
{
    constexpr float slide = 0.7f;
    activityBar->Rect()->SetPosition({450, activityBar->Rect()->Position().y});
    // The collected tiles have the bar to themselves at first. ShowCells brings the cells in when
    // that part is over.
    cells->SetActive(false);
    collectProgressBar->Owner().SetActive(data.events.collected.has_value());
    activityBar->SetActive(true);
    if (data.events.collected) collectProgressBar->ShowBefore(*data.events.collected);
    AnchorXTo(*activityBar, 0, slide);
    co_await Seconds(slide);
    auto collected = StartRoutine(ShowCollectActivity());
    co_await collected;
    ShowCells();
    auto saved = StartRoutine(ShowPiggyBank());
    co_await saved;
    auto streak = StartRoutine(ShowWinStreak());
    co_await streak;
    auto crowns = StartRoutine(ShowPass());
    co_await crowns;
}

void LevelSuccessDialogV2::ShowCells()
{
    // Each cell is chosen and filled while their parent is still off, so that they appear together
    // and in their final state.
    moneyBoxSuccessCell->Owner().SetActive(data.events.savingsBefore.has_value());
    corvelleSeasonSuccessCell->Owner().SetActive(data.events.crowns.has_value());
    if (data.events.crowns) corvelleSeasonSuccessCell->Show(data.events.crowns->before);
    winStreakSuccessCelll->Owner().SetActive(HasWinStreak());
    if (HasWinStreak()) winStreakSuccessCelll->RefreshUI();
    cells->SetActive(true);
}

// What the next cell calls when its animation has ended. If it calls twice, that doesn't end the cell after it.
Action<> LevelSuccessDialogV2::CellIsDone()
{
    // The number is taken when the callback is made, not when it is called. If cell 2 calls again
    // while cell 3 plays, max(2, 2) leaves lastDone at 2 and the wait for 3 goes on.
    return Bind(this, [this, cell = ++lastCell] { lastDone = std::max(lastDone, cell); });
}

// A cell that calls back at once does no harm, as the condition then already holds. A cell that
// never calls back holds up all that follows.
Routine LevelSuccessDialogV2::WaitForCell()
{
    co_await Until([this] { return lastDone == lastCell; });
}

Routine LevelSuccessDialogV2::ShowCollectActivity()
{
    if (!data.events.collected) co_return;
    fishIcon->SetSprite(TileCollectManager::Instance().GetCollectProcessIcon());
    fishTxt->SetText(std::to_string(data.events.collected->collected));
    co_await Seconds(0.7);
    Tween flight = PopAndFly(*fishObj, collectFIshImage->Position());
    co_await Until([flight] { return !flight.IsRunning(); });
    SoundManager::Instance().PlaySound("fish_fly");

    collectProgressBar->PlayAnim(*data.events.collected, CellIsDone());
    auto filled = StartRoutine(WaitForCell());
    co_await filled;
    co_await Seconds(1);
    ScaleTo(collectProgressBar->Owner(), 0, 0.15f);
    co_await Seconds(0.15);
    collectProgressBar->Owner().SetActive(false);
    // The size comes back only after the bar is off, so nobody sees it jump, and the bar isn't
    // left at scale 0.
    collectProgressBar->Owner().SetLocalScale(1.0f);
}

Routine LevelSuccessDialogV2::ShowPiggyBank()
{
    if (!data.events.savingsBefore) co_return;
    moneyBoxSuccessCell->StartAnim(*data.events.savingsBefore, CellIsDone());
    auto seen = StartRoutine(WaitForCell());
    co_await seen;
}

Routine LevelSuccessDialogV2::ShowWinStreak()
{
    if (!HasWinStreak()) co_return;
    winStreakSuccessCelll->ShowAnim(CellIsDone());
    auto seen = StartRoutine(WaitForCell());
    co_await seen;
}

Routine LevelSuccessDialogV2::ShowPass()
{
    if (!data.events.crowns) co_return;
    corvelleSeasonSuccessCell->AddCrowns(data.events.crowns->crowns, CellIsDone());
    auto seen = StartRoutine(WaitForCell());
    co_await seen;
}

// This event opens a dialog of its own, which the player closes.
Routine LevelSuccessDialogV2::ShowCoinRush()
{
    // CellIsDone takes a number even if no dialog opens, and lastCell may then stay one ahead.
    // Nothing waits after that, and a later cell would lift lastDone to its own, higher number.
    if (!CoinRushManager::Instance().CheckShowDialog(true, CellIsDone())) co_return;
    auto closed = StartRoutine(WaitForCell());
    co_await closed;
}

} // namespace NerioGame
