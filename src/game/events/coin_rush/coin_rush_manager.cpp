/*
 * Keeps one stored record of the player's race and decides from it what may happen next. A race
 * goes from StartCoinRush through AddLevel, which moves it on by one stage, until ClearLevel drops
 * it or CheckShowWinDialog pays the prize; each of these steps saves the record at once. Beside
 * that, Update counts down the seconds of the day and sets the daily number of prizes back when
 * they have run out. The functions that open screens look at the record first and hand over copies
 * of its counts.
 */
#include "game/events/coin_rush/coin_rush_manager.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/random.h"
#include "game/data/asset_utility.h"
#include "game/events/coin_rush/coin_rush_data.h"
#include "game/framework/countdown_text.h"
#include "game/framework/event_manager.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/framework/stored_record.h"
#include "game/framework/time_util.h"
#include "game/player/puzzle_match_manager.h"
#include "game/player/user_proxy.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

using Event = Constant::Event;

namespace {

constexpr std::string_view recordKey = "CoinRushData";
// 1 if the player was far enough when the game first asked.
constexpr std::string_view directKey = "coin_rush_direct_enable";
constexpr int firstLevel = 47;

// How many players a stage leaves
struct Range
{
    int least, most;
};
// Entry 0 belongs to stage 1. No range reaches above the least of the one before it, so the number
// of players can't rise from stage to stage.
constexpr Range stageRanges[] = {{65, 75}, {40, 45}, {30, 40}, {26, 30}, {24, 26}, {22, 24}, {13, 22}};
static_assert(std::size(stageRanges) == CoinRushManager::Max_Level);

bool IsFarEnough()
{
    return MatchGame::Common::PuzzleMatchManager::CurrentLevel() >= firstLevel;
}

bool IsAdmittedDirectly()
{
    return GameEntry::Setting()->GetInt(directKey) == 1;
}

void TellOfUpdate()
{
    EventManager::Instance().NotifyEvent(Event::CoinRushUpdate);
}

} // namespace

// --- The record

void CoinRushManager::Init()
{
    // Must come before ReadRecord, which measures OpenTime against it: with 0 here, a stored
    // opening would be cut down to a day in 1970.
    cachedNow = TimeUtil::GetUnixNow(true);
    auto settings = GameEntry::Setting();
    // The default of -1 tells a setting that was never written from a stored 0, so later starts
    // leave the first answer alone.
    if (settings->GetInt(directKey, -1) == -1) settings->SetInt(directKey, IsFarEnough() ? 1 : 0);
    ReadRecord();
    // Stores what was repaired, so that a player count drawn in ReadRecord isn't drawn again at
    // the next start.
    Save();
    UpdateInfo();
}

// Repairs a damaged record: a race without players could never pay its prize.
void CoinRushManager::ReadRecord()
{
    ReadStored(recordKey, record);
    record.Stage = std::clamp(record.Stage, 0, Max_Level);
    constexpr int longestWait = 2 * aDay; // anything later was written while the clock was wrong
    record.OpenTime = std::min<int64_t>(record.OpenTime, cachedNow + longestWait);
    if (!record.IsStarted || record.PlayerCount > 0) return;
    record.PlayerCount = playersAtStart;
    // At stage 0 this changes nothing and the 100 stay; at stage 3 it draws from 30 to 40.
    UpdateCurrentPlayer(record.Stage);
}

void CoinRushManager::Save() const
{
    WriteStored(recordKey, record);
}

// --- The day

void CoinRushManager::UpdateInfo()
{
    // Returning here leaves todayLeftSeconds at 0, and Update rests until EnableCoinRushAct begins
    // the countdown.
    if (record.OpenTime <= 0 && !IsAdmittedDirectly()) return;
    UpdateTodayLeftTime();
    CheckUpdateRewardGotCount(TimeUtil::GetToday());
}

// Until 23:59:59. A day on which daylight saving begins or ends is shorter or longer than others.
static int SecondsLeftOf(DateTime day)
{
    int64_t end = TimeUtil::LocalDateTimeToUnix(day + TimeSpan::FromDays(1)) - 1;
    TimeSpan left = DateTime::FromUnixSeconds(end) - WallClock::Utc();
    return std::max(static_cast<int>(left.ticks / TimeSpan::ticksPerSecond), 0);
}

void CoinRushManager::UpdateTodayLeftTime()
{
    todayLeftSeconds = SecondsLeftOf(TimeUtil::GetToday());
}

// Changes the record in memory only; the next Save stores it. If the game ends before that,
// UpdateInfo makes the same check at the next start.
void CoinRushManager::CheckUpdateRewardGotCount(DateTime today)
{
    if (!TimeUtil::IsNewDay(record.LastRewardTime, today)) return;
    record.TodayRewardCount = 0;
    record.LastRewardTime = {};
}

void CoinRushManager::Update()
{
    if (todayLeftSeconds < 1) return;
    if (!second.HasPassed() || --todayLeftSeconds > 0) return;
    // The countdown may run out a little before or after midnight. Half a day more leads to the
    // new date in both cases: 23:59:59 becomes 11:59:59 of the next day, 00:00:02 becomes 12:00:02
    // of the same day.
    DateTime next = (WallClock::Local() + TimeSpan::FromDays(0.5)).Date();
    CheckUpdateRewardGotCount(next);
    todayLeftSeconds = SecondsLeftOf(next);
    TellOfUpdate();
}

void CoinRushManager::ApplicationFocused(bool focused)
{
    if (!focused) return;
    // Takes the rest of the day from the clock again, as Update only counts down and may have
    // missed seconds in the background.
    UpdateInfo();
    TellOfUpdate();
}

// --- Who may race

bool CoinRushManager::Enable()
{
    if (!IsFarEnough()) return false;
    if (IsAdmittedDirectly()) return true;
    if (record.OpenTime < 1) return false;
    if (record.OpenTime >= cachedNow) cachedNow = TimeUtil::GetUnixNow(true);
    return record.OpenTime < cachedNow;
}

void CoinRushManager::EnableCoinRushAct()
{
    if (record.OpenTime > 0) return;
    record.IsStarted = false;
    record.LastRewardTime = {};
    record.TodayRewardCount = 0;
    UpdateTodayLeftTime();
    // The last second of today: at 20:00:00 there are 14399 s left, which gives 23:59:59. Enable
    // wants a time later than this, so the races open at midnight.
    record.OpenTime = TimeUtil::GetUnixNow(true) + todayLeftSeconds;
    Save();
    TellOfUpdate();
}

// --- The race

void CoinRushManager::StartCoinRush()
{
    record.Stage = 0;
    record.IsStarted = true;
    record.PlayerCount = playersAtStart;
    Save();
    TellOfUpdate();
}

// Counts a won level. If the race is won already, its prize still waits for its screen, as the game may have been
// killed before. Then nothing changes.
void CoinRushManager::AddLevel()
{
    if (!IsUndecided()) return;
    ++record.Stage;
    // Has to happen before the draw, which overwrites PlayerCount.
    record.PreviousPlayerCount = record.PlayerCount;
    UpdateCurrentPlayer(record.Stage);
    Save();
}

void CoinRushManager::UpdateCurrentPlayer(int stage)
{
    if (stage < 1 || stage > Max_Level) return;
    auto [least, most] = stageRanges[stage - 1];
    record.PlayerCount = Random::Between(least, most);
}

void CoinRushManager::ClearLevel()
{
    // With all seven stages won a race is no longer undecided, so a prize that hasn't been paid
    // yet survives this call.
    if (!IsUndecided()) return;
    record.IsStarted = false;
    record.Stage = 0;
    record.PlayerCount = record.PreviousPlayerCount = playersAtStart;
    Save();
}

// The counters aren't told of the coins until these have flown to them.
void CoinRushManager::GetReward(int rewardNum)
{
    ProxyManager::userProxy()->AddCoin(rewardNum, false);
    ++record.TodayRewardCount;
    // Keeps the later time, so a clock that was set back doesn't move the stored day back.
    record.LastRewardTime = std::max(record.LastRewardTime, WallClock::Local());
    // From here on CheckShowWinDialog refuses, so a race pays only once. Stage keeps its value
    // until the next start.
    record.IsStarted = false;
    Save();
    TellOfUpdate();
}

// --- Screens

void CoinRushManager::CheckShowStartDialog(int sceneId)
{
    constexpr int returnsBetweenOffers = 3;
    if (HasStart() && CurrentLevel() == Max_Level) { // the game ended before the prize was paid
        CheckShowDialog(false, {});
        return;
    }
    if (!Enable() || !CanStart()) return;
    auto config = GameEntry::Config();
    bool isDue = sceneId == config->GetInt(Constant::Config::DressUpScene);
    // Only returns on which a race could start get this far, so the offer comes with the third,
    // the sixth and so on.
    if (sceneId == config->GetInt(Constant::Config::CandyScene))
        isDue = ++checkStartTopCount % returnsBetweenOffers == 0;
    if (isDue) UIExtension::OpenUIForm(UIFormType::CoinRushStartDialog);
}

bool CoinRushManager::CheckShowDialog(bool fromLevelSuccess, Action<> closeCallBack)
{
    if (!ShowInMatchGame()) return false;
    CoinRushDialogData data{.Stage = record.Stage,
                            .PlayerCount = record.PlayerCount,
                            .PreviousPlayerCount = record.PreviousPlayerCount,
                            .FromLevelSuccess = fromLevelSuccess,
                            .CloseCallback = closeCallBack};
    return UIExtension::OpenUIForm(UIFormType::CoinRushDialog, data).has_value();
}

// Called when a level is lost. The race ends with it, after this.
void CoinRushManager::CheckFailShowDialog(Action<> checkDone)
{
    CoinRushDialogData data{.Stage = record.Stage, .IsFail = true, .CloseCallback = checkDone};
    // If no screen opens, checkDone is called right here; otherwise it has gone along as the
    // screen's CloseCallback.
    if (!IsUndecided() || !UIExtension::OpenUIForm(UIFormType::CoinRushDialog, data)) checkDone();
}

bool CoinRushManager::CheckShowWinDialog(Action<> winCloseAction)
{
    if (!record.IsStarted || record.Stage < Max_Level) return false;
    // Whole coins only: 13 players get 769 each, and the 3 left over are dropped. PlayerCount
    // can't be 0, as a started race begins with 100, each range lies above 0 and ReadRecord
    // repairs the rest.
    int reward = Reward_Total_Count / record.PlayerCount;
    CoinRushWinData data{record.PlayerCount, reward, winCloseAction};
    bool isShown = UIExtension::OpenUIForm(UIFormType::CoinRushWinDialog, data).has_value();
    // Pays and ends the race even if the screen couldn't be opened.
    GetReward(reward);
    return isShown;
}

// --- Who races

Ptr<Sprite> CoinRushManager::GetPlayerSprite(int avatar)
{
    int count = static_cast<int>(playerSprites.size());
    // The first sprite stands for the whole set, which is loaded in one go when it is first
    // needed.
    if (!playerSprites.front()) {
        for (int i = 0; i < count; ++i)
            playerSprites[i] = AssetUtility::LoadSpriteSync(Format("CoinRush/ui_PK_{0}", i + 1));
    }
    // A number outside the set gets the first picture.
    return playerSprites[avatar >= 1 && avatar <= count ? avatar - 1 : 0];
}

Ptr<Sprite> CoinRushManager::AnyPlayerSprite()
{
    return GetPlayerSprite(Random::Between(1, static_cast<int>(playerSprites.size())));
}

} // namespace NerioGame
