/*
 * Extends the success dialog with the events that the level counted for, shown between the bonus
 * and the exits. ShowActivities lays out the space, slides in a bar and plays the collection,
 * piggy bank, win streak and season pass one after the other, then the coin rush. Each event gets
 * a numbered callback from CellIsDone, and WaitForCell holds the sequence until that number has
 * been reported. Events that don't apply are skipped. A tap speeds up the show until the exits
 * appear.
 */
#include "game/level_ui/success/level_success_dialog_v2.h"

#include <algorithm>

#include "app/forms.h"
#include "engine/tween/tweens.h"
#include "engine/ui/input.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/events/level_track/level_reward_process_manager.h"
#include "game/events/piggy_bank/piggy_bank_manager.h"
#include "game/events/season/corvelle_season_manager.h"
#include "game/events/tile_collect/match_floating_icon_manager.h"
#include "game/events/tile_collect/tile_collect_manager.h"
#include "game/events/win_streak/streak_win_manager.h"
#include "game/level_ui/success/pop_and_fly.h"
#include "game/match3/board/sound_manager.h"
#include "game/player/puzzle_match_manager.h"

namespace NerioGame {

REGISTER_TYPE(LevelSuccessDialogV2);

using MatchGame::Common::SoundManager;

// --- Which events the level counted for

static bool HasCollectActivity()
{
    // A running event isn't enough: with nothing collected in this level there is nothing to show.
    return TileCollectManager::Instance().HasCollect() && MatchFloatingIconManager::Collected() > 0;
}

static bool HasPiggyBank()
{
    // Level 15 never shows the piggy bank; from 16 on its manager decides.
    constexpr int firstLevel = 16;
    return MatchGame::Common::PuzzleMatchManager::CurrentLevel() >= firstLevel &&
           PiggyBankManager::Instance().HasPiggyBank();
}

static bool HasPassCrown()
{
    return CorvelleSeasonManager::Instance().CouldGetCrownOnLevelSuccess();
}

static bool HasWinStreak()
{
    return StreakWinManager::Instance().ShowInMatchGame();
}

// --- The dialog

void LevelSuccessDialogV2::OnOpen(const Any& userData)
{
    // Done before the base opens, because that may already start the choice and what follows it.
    NeedAnimation = false;
    activityBar->SetActive(false);
    valueBar->SetActive(false);
    LevelSuccessDialog::OnOpen(userData);
    corvelleSeasonSuccessCell->IsBonusLevel = data.bonusLevel;
    dogAnim->PlayDog(MatchGame::UI::DogState::gaoxing);
    SoundManager::Instance().PlaySound("congratulations");
}

void LevelSuccessDialogV2::OnClose(bool isShutdown, const Any& userData)
{
    // Ends the haste with the dialog, so it doesn't carry over to what comes next.
    hurry.reset();
    LevelSuccessDialog::OnClose(isShutdown, userData);
    corvelleSeasonSuccessCell->Close();
}

// A tap hurries what only shows. What opens over it, such as the season's ladder, has its own time.
void LevelSuccessDialogV2::OnUpdate(float seconds, float realSeconds)
{
    constexpr float haste = 2.5f;
    LevelSuccessDialog::OnUpdate(seconds, realSeconds);
    // Before the choice has been made a tap belongs to the wheel or the advert button, not to the
    // haste.
    bool hasChosen = CurrentStatus() == Status::Continue || CurrentStatus() == Status::TapToGet;
    bool isInFront = Form() && Form()->Group()->Current() == Form();
    // Haste is dropped as soon as another form is in front or the exits are there. One tap is
    // enough; further ones don't add to it.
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

// Cells and the way of the first gifts stay until the player leaves.
static bool HasCells()
{
    // The collection isn't counted, since its bar is hidden again before the exits show.
    return HasPiggyBank() || HasWinStreak() || HasPassCrown();
}

// Under the panel: the first gifts, the events, the ways on
void LevelSuccessDialogV2::MakeRoom()
{
    constexpr float gifts = 126, events = 102, isFree = 68;
    float top = LevelRewardProcessManager::IsActive() ? -gifts : 0;
    activityBar->Rect()->SetPosition({0, top});
    // The exits move down by what the free space can't hold. Gifts and cells together give 68 -
    // 126 - 102 = -160, cells alone -34, gifts alone -58; with neither, 68 is capped to 0.
    float ways = std::min(isFree + top - (HasCells() ? events : 0), 0.0f);
    for (auto& way : {ContinueArea, TapToGetArea}) way->Rect()->SetPosition({0, ways});
}

Routine LevelSuccessDialogV2::ShowActivities()
{
    // Comes first, because ShowEvents keeps the height that is set here.
    MakeRoom();
    if (HasCells() || HasCollectActivity()) {
        auto events = StartRoutine(ShowEvents());
        co_await events;
    }
    // Runs even if there is neither a cell nor a collection to show.
    auto race = StartRoutine(ShowCoinRush());
    co_await race;
}

Routine LevelSuccessDialogV2::ShowEvents()
{
    constexpr float slide = 0.7f;
    // Starts 450 to the side at the height from MakeRoom and slides to 0. The cells stay hidden
    // meanwhile, so the collection has the bar to itself.
    activityBar->Rect()->SetPosition({450, activityBar->Rect()->Position().y});
    cells->SetActive(false);
    activityBar->SetActive(true);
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
    moneyBoxSuccessCell->Owner().SetActive(HasPiggyBank());
    corvelleSeasonSuccessCell->Owner().SetActive(HasPassCrown());
    corvelleSeasonSuccessCell->RefreshUI(false);
    winStreakSuccessCelll->Owner().SetActive(HasWinStreak());
    if (HasWinStreak()) winStreakSuccessCelll->RefreshUI();
    // Shown after each cell has been switched on or off, so no cell of an earlier level flashes
    // up.
    cells->SetActive(true);
}

// Each hands on once: one that reports again doesn't end the next.
Action<> LevelSuccessDialogV2::CellIsDone()
{
    // Call it once for each event, right as the event starts. If cell 2 is running and cell 1
    // reports again, max(1, 2) stays 2; had cell 1 set the value directly, a finished cell 2 would
    // look unfinished.
    return Bind(this, [this, cell = ++lastCell] { lastDone = std::max(lastDone, cell); });
}

Routine LevelSuccessDialogV2::WaitForCell()
{
    // Compares numbers instead of waiting for a signal, so a report made before this wait began
    // counts as well.
    co_await Until([this] { return lastDone == lastCell; });
}

Routine LevelSuccessDialogV2::ShowCollectActivity()
{
    collectProgressBar->Owner().SetActive(HasCollectActivity());
    // Leaves before a number is drawn, as a number without a report would hold up a wait.
    if (!HasCollectActivity()) co_return;
    int count = MatchFloatingIconManager::Collected();
    fishIcon->SetSprite(TileCollectManager::Instance().GetCollectProcessIcon());
    fishTxt->SetText(std::to_string(count));
    co_await Seconds(0.7);
    Tween flight = PopAndFly(*fishObj, collectFIshImage->Position());
    // The progress bar starts to fill once the flying icon has arrived.
    co_await Until([flight] { return !flight.IsRunning(); });
    SoundManager::Instance().PlaySound("fish_fly");

    collectProgressBar->PlayAnim(count, CellIsDone());
    auto filled = StartRoutine(WaitForCell());
    co_await filled;
    co_await Seconds(1);
    ScaleTo(collectProgressBar->Owner(), 0, 0.15f);
    // Waits as long as the shrinking takes. The scale then goes back to 1 while the bar is hidden,
    // or the next opening would show it at size 0.
    co_await Seconds(0.15);
    collectProgressBar->Owner().SetActive(false);
    collectProgressBar->Owner().SetLocalScale(1.0f);
}

// It takes its share once it has been seen.
Routine LevelSuccessDialogV2::ShowPiggyBank()
{
    if (!HasPiggyBank()) co_return;
    moneyBoxSuccessCell->StartAnim(CellIsDone());
    auto seen = StartRoutine(WaitForCell());
    co_await seen;
    // Adds the progress after the animation has reported, so the cell doesn't start from the new
    // amount.
    PiggyBankManager::Instance().LevelSuccessAddProgress();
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
    if (!HasPassCrown()) co_return;
    corvelleSeasonSuccessCell->AddCrownOnTargetLevel(data.levelNum, CellIsDone());
    auto seen = StartRoutine(WaitForCell());
    co_await seen;
}

// A dialog of its own, which the player closes
Routine LevelSuccessDialogV2::ShowCoinRush()
{
    // The number is drawn even if no dialog opens. That does no harm: nobody waits for it, and the
    // report of the next number overtakes it, as 6 does 5.
    if (!CoinRushManager::Instance().CheckShowDialog(true, CellIsDone())) co_return;
    auto closed = StartRoutine(WaitForCell());
    co_await closed;
}

} // namespace NerioGame
