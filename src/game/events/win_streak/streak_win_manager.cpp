/*
 * Keeps the player's streak and its boxes in one stored record, which is saved after each change
 * of a count. Wins raise the count and losses drop it to a safe one, while the highest count of
 * the cycle decides which boxes are reached. `Created` loads the record and replaces a finished
 * cycle; `Update` then keeps the remaining time fresh, on which most of the questions rest. What a
 * replaced cycle leaves behind waits in memory until `CheckEndAndStart` presents it.
 */
#include "game/events/win_streak/streak_win_manager.h"

#include <algorithm>
#include <array>
#include <utility>

#include "engine/io/preferences.h"
#include "game/data/rows/dr_streak_win_reward.h"
#include "game/events/coin_rush/coin_rush_manager.h"
#include "game/events/win_streak/streak_win_over_dialog.h"
#include "game/events/win_streak/streak_win_retry_dialog.h"
#include "game/framework/corrected_time.h"
#include "game/framework/countdown_text.h"
#include "game/framework/game_entry.h"
#include "game/framework/saturated.h"
#include "game/framework/stored_record.h"
#include "game/framework/time_util.h"
#include "game/player/item_manager.h"
#include "game/player/joined_rewards.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

namespace {

constexpr std::string_view source = "win_streak";
constexpr std::string_view recordKey = "StreakWinData";
constexpr std::string_view endShownKey = "Win_Streak_ShowEndDialog";
constexpr std::string_view previewShownKey = "has_shown_win_streak_preview";
constexpr int cycleLength = 5 * aDay;
constexpr int previewLevel = 37;

} // namespace

// --- The record

void StreakWinManager::Created()
{
    rewardList = GameEntry::DataTable() ? GameEntry::DataTable()->Get<DRStreakWinReward>().Rows()
                                        : std::vector<DRStreakWinReward*>();
    Load();
    if (rewardList.empty()) return; // without its table nothing of the player's may change
    // With boxes left, a cycle goes on until its time is over, and one that hasn't begun waits for
    // `GetLeftTime`. Once the last box is taken, a new cycle replaces it here even if time is
    // left.
    if (HasBoxesLeft()) {
        if (record.CycleEndTime < 1) return;
        LeftSeconds = SecondsToEnd();
        if (LeftSeconds > 0) return;
    }
    StartNewCycle();
}

void StreakWinManager::Load()
{
    if (!Preferences::Has(recordKey)) return Save();
    ReadStored(recordKey, record);
    // A loss from an earlier run of the game can't be bought back: with both counts equal,
    // `IsWorthBuyingBack` is false.
    record.PreFailCount = record.CurWinCount;
}

void StreakWinManager::Save() const
{
    WriteStored(recordKey, record);
}

// --- Cycles

int StreakWinManager::SecondsToEnd()
{
    int64_t now = TimeUtil::GetUnixNow(true);
    // No cycle can end later than a full length from now, which is the limit given here. As this
    // may change the record, the method isn't const.
    CorrectTime(record.CycleEndTime, record.EndSetAside, now + cycleLength);
    return Saturated(record.CycleEndTime - now);
}

void StreakWinManager::BeginCycle()
{
    // Sets only the time. The counts stay, so a caller that wants a fresh cycle must clear them
    // first.
    record.CycleEndTime = TimeUtil::GetUnixNow(true) + cycleLength;
    LeftSeconds = cycleLength;
    Save();
}

void StreakWinManager::StartNewCycle()
{
    // The longest streak and the untaken boxes are both read from the record, so they must be put
    // aside before it is cleared below.
    lastCycleMaxLevel = record.CycleMaxCount;
    if (auto boxes = CanGetRewardsList(); !boxes.empty()) {
        leftOver.emplace(source, std::move(boxes));
        leftOver->Owed(leftOver->Owe());
    }
    record = {.PreFailCount = record.PreFailCount};
    BeginCycle();
    HasStartNewCycle = true;
}

int StreakWinManager::GetLeftTime()
{
    // 0 marks a player whose first cycle hasn't begun; asking for the time is what starts it.
    if (record.CycleEndTime == 0) {
        BeginCycle();
        CoinRushManager::Instance().EnableCoinRushAct();
    }
    return SecondsToEnd();
}

// It looks at the clock each time: while the player is elsewhere, no frames come.
void StreakWinManager::Update()
{
    if (record.CycleEndTime == 0 || !second.HasPassed()) return;
    int before = std::exchange(LeftSeconds, SecondsToEnd());
    // The step at which the time runs out is still told, with 0 or less. After it `before` is no
    // longer positive, and the listeners hear nothing more.
    if (before > 0 && LeftSeconds <= aDay) OnCountDown.Tell(static_cast<float>(LeftSeconds));
}

bool StreakWinManager::ShowEntrance() const
{
    // The preview covers levels 37 to 46; from 47 on, the running event decides.
    return ShowInMatchGame() || (CurrentLevel() >= previewLevel && CurrentLevel() < firstLevel);
}

bool StreakWinManager::ShowInMatchGame() const
{
    return Enable() && LeftSeconds > 0 && HasBoxesLeft();
}

// --- Levels

void StreakWinManager::AddStreakWinCount(int count)
{
    if (!Enable() || HasEnded()) return;
    // Wins past the last box don't count: with that box at 20, 19 and 3 more give 20.
    record.CurWinCount = std::min(record.CurWinCount + count, GetStreakWinMaxCount());
    // A win moves this along, too, and so ends the chance to buy back an earlier loss.
    record.PreFailCount = record.CurWinCount;
    record.CycleMaxCount = std::max(record.CycleMaxCount, record.CurWinCount);
    Save();
}

void StreakWinManager::ResetStreakWinCount()
{
    if (!Enable()) return;
    // Must be stored before the count falls. With a safe count of 5, a loss at 8 keeps 8 here and
    // leaves 5. `CycleMaxCount` is untouched, so the boxes reached stay reached.
    record.PreFailCount = record.CurWinCount;
    record.CurWinCount = GetCurrentSafeZoneLevel();
    Save();
}

// --- Boxes

int StreakWinManager::GetStreakWinMaxCount() const
{
    // Takes the last row for the highest, so the table must be in rising order of wins.
    return rewardList.empty() ? 0 : rewardList.back()->WinCount;
}

int StreakWinManager::GetNextLevel() const
{
    return std::min(record.CurWinCount + 1, GetStreakWinMaxCount());
}

int StreakWinManager::GetNextBoxLevel() const
{
    // Measured from the longest streak, not the present one: after a fall from 8 to 5, a box at 7
    // was already reached and isn't the next.
    auto next = std::ranges::find_if(rewardList, [this](auto* box) { return box->WinCount > record.CycleMaxCount; });
    return next == rewardList.end() ? GetStreakWinMaxCount() : (*next)->WinCount;
}

bool StreakWinManager::LeadsToBox() const
{
    return ShowInMatchGame() && record.CycleMaxCount < GetStreakWinMaxCount();
}

int StreakWinManager::GetCurrentSafeZoneLevel(int level) const
{
    int count = level == current ? record.CurWinCount : level;
    int safe = 0;
    for (auto* box : rewardList) {
        // Later rows overwrite earlier ones, so the highest safe count wins. With safe boxes at 5
        // and 10, a count of 8 gives 5 and a count of 4 gives 0.
        if (box->SafeZone == 1 && box->WinCount <= count) safe = box->WinCount;
    }
    return safe;
}

void StreakWinManager::UpdateLastShowStreakWinCount()
{
    record.LastShownCount = record.CurWinCount;
    Save();
}

void StreakWinManager::UpdateHasGetRewardLevel()
{
    // Marks each box reached so far as taken, so callers must fetch `CanGetRewardsList` first.
    record.ClaimedUpTo = record.CycleMaxCount;
    Save();
}

bool StreakWinManager::IsOffered(const DRStreakWinReward& box) const
{
    // The lower end is excluded, the upper included: with 3 taken and 8 reached, boxes at 5 and 8
    // are offered, the one at 3 isn't.
    return record.ClaimedUpTo < box.WinCount && box.WinCount <= record.CycleMaxCount;
}

bool StreakWinManager::CheckHasRewardCanGet() const
{
    return std::ranges::any_of(rewardList, [this](auto* box) { return IsOffered(*box); });
}

template<class Condition> std::vector<RewardItem> StreakWinManager::RewardsOf(Condition isChosen) const
{
    std::vector<RewardItem> all;
    for (auto* box : rewardList) {
        if (!isChosen(*box)) continue;
        Join(all, ItemManager::Instance().RewardsIn(box->Rewards));
    }
    return all;
}

std::vector<RewardItem> StreakWinManager::CanGetRewardsList() const
{
    return RewardsOf([this](auto& box) { return IsOffered(box); });
}

std::vector<RewardItem> StreakWinManager::GetAllRewards() const
{
    return RewardsOf([](auto&) { return true; });
}

// --- Bought back

int StreakWinManager::RetryDiamondCost() const
{
    static constexpr std::array RetryCosts = {300, 1000, 1500, 2500, 3000};
    // The first costs 300, the second 1000, the fifth and later ones 3000. The clamp keeps `at`
    // from throwing once the list is used up.
    return RetryCosts.at(static_cast<size_t>(std::clamp(record.RetryCount, 0, int(RetryCosts.size()) - 1)));
}

void StreakWinManager::DORety()
{
    if (!Enable()) return;
    // Only the streak is restored; no diamonds are taken here.
    record.CurWinCount = record.PreFailCount;
    ++record.RetryCount;
    Save();
}

bool StreakWinManager::IsAfterFail() const
{
    // The ladder's ride sets `LastShownCount` to the present count, which makes this false again.
    return LeftSeconds > 0 && HasBoxesLeft() && record.CurWinCount < record.LastShownCount;
}

// True only for a long streak that the player knows of, that has fallen far, and that still leads to a box.
bool StreakWinManager::IsWorthBuyingBack() const
{
    constexpr int knownStreak = 8, deepFall = 6;
    // The safe count is the one below the streak before the loss. From 12 with a safe 5 the offer
    // is worth it, as 12 is at least 11; from 10 it isn't.
    int safe = GetCurrentSafeZoneLevel(record.PreFailCount);
    return LeadsToBox() && record.CurWinCount < record.PreFailCount && record.LastShownCount >= knownStreak &&
           (safe == 0 || record.PreFailCount >= safe + deepFall);
}

bool StreakWinManager::CheckShowRetryDialog(const Action<>& checkDone, bool inMatchScene, const Action<>& retryCallBack,
                                            const Action<>& leaveLevel)
{
    if (IsWorthBuyingBack() && !*StreakWinRetryDialog::HasShownRetry) {
        StreakWinRetryOpenData offer{checkDone,         RetryDiamondCost(), inMatchScene,
                                     GetNextBoxLevel(), retryCallBack,      leaveLevel};
        // If the dialog doesn't open, the code goes on to `checkDone`, so that the caller's chain
        // doesn't stop.
        if (UIExtension::OpenUIForm(UIFormType::StreakWinRetryDialog, offer)) return true;
    }
    checkDone();
    return false;
}

// --- Dialogs that come by themselves

void StreakWinManager::CheckShowPreviewDlg()
{
    if (CurrentLevel() != previewLevel || Preferences::GetBool(previewShownKey)) return;
    Preferences::SetBool(previewShownKey, true);
    UIExtension::OpenUIForm(UIFormType::StreakWinPreview);
}

bool StreakWinManager::ShownEndDialog()
{
    return Preferences::GetBool(endShownKey);
}

void StreakWinManager::SetShownEndDialog(bool isShown)
{
    Preferences::SetBool(endShownKey, isShown);
}

// Shows the end of the event, but not to players who haven't won a level in it.
static void ShowEnd(int longest, const Action<>& closed = {})
{
    if (longest > 0)
        UIExtension::OpenUIForm(UIFormType::StreakWinOverDialog, StreakWinOverOpenData{longest, closed});
    else
        closed();
}

void StreakWinManager::CheckEndAndStart(const Action<>& hideEntrance)
{
    if (!Enable()) return;
    // A new cycle comes first, as the record no longer tells of the old one. The flag is cleared
    // at once, so this happens once a cycle.
    if (std::exchange(HasStartNewCycle, false)) return ShowNewCycle();
    // The end is shown once, either when the time is over or when the last box is taken. Only in
    // the second case is the entrance hidden below.
    if (ShownEndDialog() || (HasBoxesLeft() && !HasEnded())) return;
    ShowEnd(record.CycleMaxCount);
    SetShownEndDialog(true);
    if (!HasBoxesLeft()) hideEntrance();
}

// First shows the end of the last cycle, unless the player has seen it, then the boxes that weren't taken, then the new
// cycle.
void StreakWinManager::ShowNewCycle()
{
    Action<> begin = Bind(this, [this] {
        Action<> showLadder = [] { UIExtension::OpenUIForm(UIFormType::StreakWinDialog); };
        // Moved out, so that the boxes are handed out once. The ladder follows only after them.
        if (auto boxes = std::exchange(leftOver, std::nullopt))
            boxes->Then(showLadder).Take();
        else
            showLadder();
    });
    if (ShownEndDialog())
        begin();
    else
        ShowEnd(lastCycleMaxLevel, begin);
    // Cleared after the check above has used it: from now on it stands for the new cycle, whose
    // end is still to be shown.
    SetShownEndDialog(false);
}

} // namespace NerioGame
