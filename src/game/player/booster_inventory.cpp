/*
 * Keeps the player's boosters in Preferences, with the owned count and the free time of a type
 * stored apart. AddBooster and ConsumeBooster change the count; AddUnlimitedTime moves the end of
 * the free time and switches its state on. GetUnlimitedTimeLeft brings state, running countdown
 * and stored end together, and the methods that count, show or spend boosters rely on its answer.
 */
#include "game/player/booster_inventory.h"

#include <algorithm>

#include "engine/core/format.h"
#include "engine/core/whole_part.h"
#include "engine/io/preferences.h"
#include "game/framework/event_manager.h"
#include "game/framework/saturated.h"
#include "game/framework/time_util.h"
#include "game/player/energy_cd_manager.h"
#include "game/player/puzzle_match_manager.h"
#include "game/services/analytics/analytics_booster_codes.h"
#include "game/services/analytics/analytics_recorder.h"

namespace NerioGame {

using MatchGame::Common::PuzzleMatchManager;

namespace {

using BoosterType = BoosterInventory::BoosterType;

// The placeholder takes the numeric value of BoosterType, so renumbering the enum or respelling a
// key cuts players off from what they have stored.
constexpr std::string_view countKey = "num_candy_boosters_{0}";
constexpr std::string_view endKey = "num_candy_boosters_time{0}"; // of the free time, Unix seconds
constexpr std::string_view stateKey = "num_candy_boosters_time_state{0}";
constexpr std::string_view leftKey = "num_candy_boosters_lefttime_state{0}";
constexpr std::string_view boardPauseKey = "BoardBoosterPasueTime";
constexpr std::string_view usingKey = "kUsingBoardBooster_{0}";
constexpr std::string_view newUserKey = "kHasRewardNewUserBoardBooster";

std::string Key(std::string_view format, BoosterType type)
{
    return Format(format, static_cast<int32_t>(type));
}

// Narrowed to 32 bits by clamping, so a time too large stays at the maximum instead of turning
// negative.
int32_t Now()
{
    return Saturated(TimeUtil::GetUnixNow(true));
}

} // namespace

int32_t BoosterInventory::StoredCount(BoosterType type)
{
    return Preferences::GetInt(Key(countKey, type));
}

int32_t BoosterInventory::AddBooster(BoosterType type, int32_t amount, std::string_view source, bool notify,
                                     int32_t diamondCost)
{
    int32_t count = StoredCount(type);
    // Zero changes nothing, so there is no write, report or event.
    if (amount == 0) return count;
    // The sum is formed in 64 bits so that it can't overflow. Two owned and an amount of -5 give
    // 0, while the report below still carries -5.
    count = std::max(Saturated(int64_t{count} + amount), 0);
    Preferences::SetInt(Key(countKey, type), count);
    Preferences::Flush();
    AnalyticsRecorder::RecordBoosterGain(GetBoosterAnalyticsId(type), PuzzleMatchManager::CurrentLevel(), source,
                                         amount, diamondCost);
    // Sent after the write, so listeners that read the count get the new one.
    if (notify) EventManager::Instance().NotifyEvent(Constant::Event::CandyBoosterNumUpdate);
    return count;
}

int32_t BoosterInventory::GetBoosterCount(BoosterType type)
{
    // Five owned and 30 s of free time give 1; with no whole second left it is 5 again.
    return GetUnlimitedTimeLeft(type) >= 1 ? 1 : StoredCount(type);
}

int32_t BoosterInventory::GetUnlimitedTimeLeft(BoosterType type)
{
    // State 0 wins over an end time that still lies ahead. Next comes the countdown if one is
    // running, and the stored end is used only without it: an end of 1000 at time 940 leaves 60 s.
    if (Preferences::GetInt(Key(stateKey, type)) == 0) return 0;
    if (const double* left = EnergyCDManager::Instance().LeftTimeOf(type)) return WholePart<int32_t>(*left);
    return std::max(Saturated(int64_t{Preferences::GetInt(Key(endKey, type))} - Now()), 0);
}

void BoosterInventory::AddUnlimitedTime(BoosterType type, int32_t seconds)
{
    // New time is added to what is left: an end of 1000 at time 940 plus 100 s gives 1100. If it
    // ran out long ago, it starts from now: at time 1500 the end is 1600.
    int32_t begin = std::max(Preferences::GetInt(Key(endKey, type)), Now());
    // GetUnlimitedTimeLeft prefers the running countdown, so without this the added seconds
    // wouldn't show while it runs.
    if (EnergyCDManager::Instance().LeftTimeOf(type)) EnergyCDManager::Instance().ExtendBooster(type, seconds);
    Preferences::SetInt(Key(endKey, type), Saturated(int64_t{begin} + seconds));
    SetUnlimitedState(type, 1);
    Preferences::Flush();
}

void BoosterInventory::SetUnlimitedState(BoosterType type, int32_t state)
{
    Preferences::SetInt(Key(stateKey, type), state);
}

void BoosterInventory::SaveTimedBoosterLeftTime(BoosterType type, float seconds)
{
    Preferences::SetFloat(Key(leftKey, type), seconds);
    // Exactly 0 marks the countdown as over. Clearing the state makes GetUnlimitedTimeLeft return
    // 0 even if the stored end is later.
    if (seconds == 0) SetUnlimitedState(type, 0);
}

float BoosterInventory::GetSavedTimedBoosterLeftTime(BoosterType type)
{
    return Preferences::GetFloat(Key(leftKey, type));
}

void BoosterInventory::SaveBoardBoosterPauseTime()
{
    Preferences::SetInt(boardPauseKey, Now());
}

int32_t BoosterInventory::GetBoardBoosterPauseTime()
{
    return Preferences::GetInt(boardPauseKey);
}

void BoosterInventory::SetBoardBoosterUsing(BoosterType type, bool isUsing)
{
    Preferences::SetInt(Key(usingKey, type), isUsing);
}

bool BoosterInventory::IsBoardBoosterUsing(BoosterType type)
{
    // A booster in its free time counts as used without being ticked.
    return GetUnlimitedTimeLeft(type) > 0 || Preferences::GetInt(Key(usingKey, type)) == 1;
}

void BoosterInventory::ConsumeSelectedBoardBoosters()
{
    for (BoosterType type : *SelectedBoardBoosters) {
        // Free boosters cost nothing. A type that stands in the list twice is consumed twice.
        if (GetUnlimitedTimeLeft(type) == 0) ConsumeBooster(type);
    }
    // Emptied so that a second call doesn't charge for the same choice again.
    SelectedBoardBoosters->clear();
}

int32_t BoosterInventory::ConsumeBooster(BoosterType type)
{
    // Stays at 0 when none is left, so a result of 0 doesn't tell whether there was one to use.
    int32_t left = std::max(StoredCount(type) - 1, 0);
    Preferences::SetInt(Key(countKey, type), left);
    return left;
}

bool BoosterInventory::AreBoardBoostersUnlocked()
{
    return PuzzleMatchManager::Instance().lastSelectedLevel >= firstLevelWithBoardBoosters;
}

void BoosterInventory::GrantNewUserBoardBoosters()
{
    // Before the unlock nothing is stored, so a later call can still make the gift.
    if (!AreBoardBoostersUnlocked() || Preferences::GetInt(newUserKey) == 1) return;
    // Set before the first AddBooster, whose Flush then covers the mark together with the booster.
    Preferences::SetInt(newUserKey, 1);
    for (BoosterType type :
         {BoosterType::BoardHorizontalBomb, BoosterType::BoardRoundBomb, BoosterType::BoardColorBomb}) {
        AddBooster(type, 1, "first_time_free_guide", false, 0);
    }
}

int32_t BoosterInventory::GetBoosterAnalyticsId(BoosterType type)
{
    using Codes = AnalyticsBoosterCodes;
    switch (type) {
    case BoosterType::Lollipop: return Codes::Lollipop;
    case BoosterType::Bomb: return Codes::Bomb;
    case BoosterType::Switch: return Codes::Switch;
    case BoosterType::ColorBomb: return Codes::ColorBomb;
    case BoosterType::MagicWand: return Codes::MagicWand;
    case BoosterType::BoardHorizontalBomb: return Codes::BoardHorizontalBomb;
    case BoosterType::BoardVerticalBomb: return Codes::BoardVerticalBomb;
    case BoosterType::BoardRoundBomb: return Codes::BoardRoundBomb;
    case BoosterType::BoardColorBomb: return Codes::BoardColorBomb;
    // Types without a code are reported as 0.
    default: return 0;
    }
}

} // namespace NerioGame
