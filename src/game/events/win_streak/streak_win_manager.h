#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/core/listeners.h"
#include "game/framework/every_second.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/reward_item.h"
#include "game/shop/rewards/claim.h"

namespace NerioGame {

struct DRStreakWinReward;

// What is remembered of the player
struct StreakWinRecord
{
    FIELDS(StreakWinRecord, void, RetryCount, CycleMaxCount, CurWinCount, ClaimedUpTo, LastShownCount, PreFailCount,
           CycleEndTime, EndSetAside)

    int32_t RetryCount = 0;    // streaks bought back in this cycle
    int32_t CycleMaxCount = 0; // the longest streak of this cycle: boxes up to this count are the player's
    int32_t CurWinCount = 0;
    int32_t ClaimedUpTo = 0;    // boxes up to this count are taken
    int32_t LastShownCount = 0; // the count when the ladder was last open
    int32_t PreFailCount = 0;   // the count before the last loss, which can be bought back
    int64_t CycleEndTime = 0;   // Unix s; 0 before the first cycle
    int64_t EndSetAside = 0;    // by `CorrectTime`
};

// Counts the levels won in a row, for five days at a time. Boxes stand at some counts. A box that was reached stays the
// player's, whatever is lost later; the ladder hands it out, or else the next cycle does. Some counts are safe: a lost
// level leads back to the last of those. What was lost can be bought back, once for each play of a level.
class StreakWinManager : public MonoSingleton<StreakWinManager>
{
public:
    bool Enable() const { return CurrentLevel() >= firstLevel && !rewardList.empty(); }
    bool ShowEntrance() const; // also for some levels before it begins
    bool ShowInMatchGame() const;

    // Levels
    void AddStreakWinCount(int count); // call it for a won level
    void ResetStreakWinCount();        // call it for a level that was lost or left

    // The way of boxes
    const std::vector<DRStreakWinReward*>& Boxes() const { return rewardList; }
    int GetStreakWinMaxCount() const; // where the last box stands
    int GetCurWinCount() const { return record.CurWinCount; }
    int GetHasGotRewardLevel() const { return record.ClaimedUpTo; }
    int GetLastShowStreakWinCount() const { return record.LastShownCount; }
    int GetNextLevel() const;    // the count after the next win
    int GetNextBoxLevel() const; // the count of the first box that the player hasn't reached yet
    bool LeadsToBox() const;     // there is such a box, and enough time to reach it
    int GetCurrentSafeZoneLevel(int level = current) const; // the count after a loss at that count
    void UpdateLastShowStreakWinCount();
    bool CheckHasRewardCanGet() const;
    std::vector<RewardItem> CanGetRewardsList() const; // things of a kind are one
    std::vector<RewardItem> GetAllRewards() const;
    void UpdateHasGetRewardLevel(); // takes all that were reached

    // Time
    int GetLeftTime(); // s; the first call begins the first cycle
    int SecondsLeft() const { return LeftSeconds; }
    Listeners<float> OnCountDown; // each second of the last day, with what is left

    // Bought back
    bool IsWorthBuyingBack() const;
    int RetryDiamondCost() const; // rises within a cycle
    void DORety();

    // Dialogs that come by themselves
    bool IsAfterFail() const; // the player has lost a level since the ladder was last open
    void CheckShowPreviewDlg();
    // Offers to buy the streak back. False: there is nothing to offer, and `checkDone` has run.
    bool CheckShowRetryDialog(const Action<>& checkDone, bool inMatchScene, const Action<>& retryCallBack,
                              const Action<>& leaveLevel = {});
    void CheckEndAndStart(const Action<>& hideEntrance);

protected:
    void Created() override;

private:
    static constexpr int firstLevel = 47;
    static constexpr int current = -1; // means the present count

    static int CurrentLevel() { return MatchGame::Common::PuzzleMatchManager::CurrentLevel(); }
    static bool ShownEndDialog();
    static void SetShownEndDialog(bool isShown);

    void Update() override;
    void Load();
    void Save() const;
    void StartNewCycle();
    void BeginCycle();
    void ShowNewCycle();
    int SecondsToEnd();
    bool HasEnded() const { return record.CycleEndTime > 0 && LeftSeconds <= 0; }
    bool HasBoxesLeft() const { return record.ClaimedUpTo < GetStreakWinMaxCount(); }
    bool IsOffered(const DRStreakWinReward& box) const;
    template<class Condition> std::vector<RewardItem> RewardsOf(Condition isChosen) const;

    StreakWinRecord record;
    std::vector<DRStreakWinReward*> rewardList;
    int LeftSeconds = 0; // of this cycle; 0 until it is known
    EverySecond second;
    bool HasStartNewCycle = false; // the player hasn't been told yet how the last cycle ended
    int lastCycleMaxLevel = 0;     // the longest streak of the last cycle
    std::optional<Claim> leftOver; // boxes of the last cycle that weren't taken
};

} // namespace NerioGame
