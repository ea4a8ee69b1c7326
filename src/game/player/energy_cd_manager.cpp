/*
 * Runs one countdown for lives, either to the next life or to the end of unlimited lives, and
 * separate timers for boosters. Update takes the frame time off both, and changes to lives or club
 * membership start or stop the refill. Kind and rest are stored with the moment of storing, so
 * CheckCountDownData can later subtract the time away and grant the lives that came due. Changes
 * of kind go through SetCountDown, which stores the new state before it tells listeners.
 */
#include "game/player/energy_cd_manager.h"

#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/core/whole_part.h"
#include "engine/io/preferences.h"
#include "game/framework/countdown_text.h"
#include "game/framework/game_entry.h"
#include "game/framework/proxy_manager.h"
#include "game/framework/saturated.h"
#include "game/framework/time_util.h"
#include "game/player/booster_inventory.h"
#include "game/player/user_proxy.h"
#include "game/services/analytics/ab_experiment_manager.h"

namespace NerioGame {

using Event = Constant::Event;

namespace {

constexpr std::string_view typeKey = "kLiveCountingDownType";
constexpr std::string_view refillKey = "kLiveNoFullCountDown"; // also the refill that unlimited lives interrupt
constexpr std::string_view unlimitedKey = "kLiveNoConsumeCountDown";
constexpr std::string_view pauseKey = "kLivePauseTime"; // UTC ticks
constexpr float defaultUnlimited = 1800;                // s
constexpr double saveInterval = 10;                     // s between two looks at what is stored

// Ties a booster to the member that holds its seconds left.
struct BoosterTimer
{
    EnergyCDManager::BoosterType type;
    double EnergyCDManager::*left;
};
// Counting, storing, restoring and LeftTimeOf all go by this table, so a further timed booster
// needs a row here as well as its member.
constexpr BoosterTimer boosterTimers[] = {
    {EnergyCDManager::BoosterType::BoardColorBomb, &EnergyCDManager::BoardColorBombLeftTime},
    {EnergyCDManager::BoosterType::BoardHorizontalBomb, &EnergyCDManager::BoardHorizontalBombLeftTime},
    {EnergyCDManager::BoosterType::BoardRoundBomb, &EnergyCDManager::BoardRoundBombLeftTime},
    {EnergyCDManager::BoosterType::Step5, &EnergyCDManager::Step5LeftTime},
};

// The time until one life is refilled, in seconds.
float RefillPeriod()
{
    return AbExperimentManager::Instance().GetEnergyVariant() == 1 ? 1200 : 900;
}

// How much of the time away counts. It is below 0 when the clock was set back: a countdown then still ends at the
// moment that was stored. More than a day back means that the clock had been wrong before: the countdown goes on with
// what was left.
double TimeAway(double seconds)
{
    return seconds < -aDay ? 0 : seconds;
}

// Never below 0, as a player may hold more lives than the maximum. The subtraction is done in 64
// bits so that an extreme count can't overflow.
int MissingLives()
{
    return std::max(Saturated(int64_t{UserModel::MAX_LIVE_POINT()} - ProxyManager::userProxy()->Model().LiveCount), 0);
}

} // namespace

void EnergyCDManager::Created()
{
    // Takes the saved rests as they are. The time away is only subtracted in RestoreBoosters,
    // which reads the saved values again.
    for (auto [type, left] : boosterTimers) this->*left = BoosterInventory::GetSavedTimedBoosterLeftTime(type);
}

void EnergyCDManager::Activated()
{
    listening.To(Event::UserDataLiveChangeNotify, Bind(this, &EnergyCDManager::OnLivesChanged));
    // A club makes room for more lives.
    for (auto event : {Event::OnBuyVipSuccess, Event::SliverVIPEnd, Event::GoldVIPEnd})
        listening.To(event, Bind(this, &EnergyCDManager::OnLivesChanged));
}

bool EnergyCDManager::HasLives() const
{
    return ProxyManager::userProxy()->Model().LiveCount > 0 || IsInNoConsumeStatus();
}

void EnergyCDManager::ApplicationPaused(bool paused)
{
    if (!paused) return CheckCountDownData();
    StoreCountDown();
    StoreBoosters();
}

void EnergyCDManager::Update()
{
    CountLives(Clock::Delta());
    CountBoosters(Clock::Delta());
}

void EnergyCDManager::CountLives(double seconds)
{
    if (!ShowCD()) return;
    remaining -= seconds;
    if (remaining <= 0 && IsInNoConsumeStatus()) {
        EndNoConsume();
    } else if (remaining <= 0) {
        // The countdown has to be cleared first: StartLifeNotFullCountDown does nothing while one
        // is running, so the next life would get no countdown.
        SetCountDown(CD_TYPE_NONE, 0);
        ProxyManager::userProxy()->AddLive(1); // this starts the countdown anew if more are missing
    }

    saveTimer += seconds;
    if (saveTimer < saveInterval) return;
    saveTimer = 0;
    // While the game runs evenly, the rest shrinks as fast as the clock advances and the end stays
    // put. Only when the two have drifted 10 s or more apart, as after a change of the clock, is
    // it worth writing.
    if (std::abs(EndByClock() - storedEnd) >= saveInterval) StoreCountDown();
}

void EnergyCDManager::CountBoosters(double seconds)
{
    bool hasEnded = false;
    for (auto [type, left] : boosterTimers) {
        // Timers that ended earlier are skipped, so the boosters are stored once in the frame
        // where one reaches 0, not in every frame after it.
        if (this->*left <= 0) continue;
        this->*left = std::max(this->*left - seconds, 0.0);
        hasEnded |= this->*left == 0;
    }
    if (hasEnded) StoreBoosters();
}

void EnergyCDManager::OnLivesChanged()
{
    // Unlimited lives are left running in either case: the start does nothing while a countdown is
    // shown, and only a refill is cleared.
    if (MissingLives() > 0)
        StartLifeNotFullCountDown();
    else if (countDownType == CD_TYPE_NO_FULL)
        SetCountDown(CD_TYPE_NONE, 0);
}

std::string EnergyCDManager::CountDown() const
{
    if (!ShowCD()) return GameEntry::Localization()->Get("20055");
    // Minutes aren't split into hours: 3725 s gives "62:05".
    int seconds = WholePart<int>(std::max(remaining, 0.0));
    return Format("{0:00}:{1:00}", seconds / 60, seconds % 60);
}

void EnergyCDManager::StartLifeNotConsumeCountDown(float seconds)
{
    // The refill goes on afterwards where it stands now.
    if (countDownType == CD_TYPE_NO_FULL)
        StoreCountDown();
    else if (countDownType == CD_TYPE_NONE)
        Preferences::Delete(refillKey);

    // Time is added to unlimited lives that still run: 600 s left and 1800 s more make 2400 s. The
    // rest of a refill doesn't count towards it.
    double before = IsInNoConsumeStatus() ? remaining : 0;
    SetCountDown(CD_TYPE_NO_CONSUME, std::max(before + seconds, 0.0));
    ProxyManager::userProxy()->SetReadyToMinusLive(false); // the level that runs is free, too
}

void EnergyCDManager::StartLifeNotFullCountDown()
{
    if (!ShowCD() && MissingLives() > 0) SetCountDown(CD_TYPE_NO_FULL, RefillPeriod());
}

void EnergyCDManager::ResetNoFullCountDown()
{
    if (countDownType != CD_TYPE_NO_FULL) return;
    // The kind stays the same, so this stores the new rest without notifying listeners.
    remaining = RefillPeriod();
    StoreCountDown();
}

void EnergyCDManager::ClearCountDownCD()
{
    SetCountDown(CD_TYPE_NONE, 0);
}

void EnergyCDManager::CheckThreeMatchGameFail()
{
    auto player = ProxyManager::userProxy();
    // The flag is cleared as it is read, so a second call for the same level takes no further
    // life.
    if (!std::exchange(player->Model().ReadyToMinusLive, false)) return;
    player->AddLive(-1); // saves both at once
}

void EnergyCDManager::CheckCountDownData()
{
    // Must be read before SetCountDown below, which stores the present moment under the same key
    // and would make the time away vanish.
    int64_t pausedAt = Preferences::GetLong(pauseKey);
    int type = Preferences::GetInt(typeKey);
    if (type == CD_TYPE_NO_FULL)
        SetCountDown(type, Preferences::GetFloat(refillKey, RefillPeriod()));
    else if (type == CD_TYPE_NO_CONSUME)
        SetCountDown(type, Preferences::GetFloat(unlimitedKey, defaultUnlimited));

    if (pausedAt > 0) CatchUp(TimeAway(TimeSpan{WallClock::Utc().ticks - pausedAt}.TotalSeconds()));
    OnLivesChanged(); // lives may have changed while the countdown didn't run
    RestoreBoosters();
}

// Spends the time away on the running countdown, then on whatever follows it. With 300 s left, a
// period of 900 s and 2000 s away, 1700 s remain after the first life; 1 + floor(1700 / 900) = 2
// lives are due, and the next comes in 900 - 800 = 100 s. If that many or more are due than are
// missing, the countdown ends and only the missing ones are added.
void EnergyCDManager::CatchUp(double seconds)
{
    // After the clock was set back (`seconds` below 0) the wait for the next life doesn't get longer, but the end of
    // unlimited lives moves along.
    if (!ShowCD() || (seconds <= 0 && !IsInNoConsumeStatus())) return;
    if (remaining >= seconds) {
        remaining -= seconds;
        return StoreCountDown();
    }
    seconds -= remaining;
    if (IsInNoConsumeStatus()) {
        EndNoConsume();
        // What is left of the time away now counts for the refill that was interrupted. If no life
        // is missing, no countdown runs and the call returns at once.
        return CatchUp(seconds);
    }

    double period = RefillPeriod();
    int missing = MissingLives();
    double due = 1 + std::floor(seconds / period);
    if (due >= missing) {
        SetCountDown(CD_TYPE_NONE, 0);
    } else {
        remaining = period - std::fmod(seconds, period);
        StoreCountDown();
    }
    // Comes after the countdown is settled, so that a reaction to the changed lives finds the
    // right state.
    ProxyManager::userProxy()->AddLive(static_cast<int32_t>(std::min<double>(due, missing)));
}

void EnergyCDManager::EndNoConsume()
{
    // The interrupted refill resumes with its stored rest, or with a full period if none was
    // stored.
    if (MissingLives() > 0)
        SetCountDown(CD_TYPE_NO_FULL, Preferences::GetFloat(refillKey, RefillPeriod()));
    else
        SetCountDown(CD_TYPE_NONE, 0);
}

void EnergyCDManager::SetCountDown(int type, double seconds)
{
    countDownType = type;
    remaining = seconds;
    StoreCountDown();
    EventManager::Instance().NotifyEvent(Event::LiveCountDownTypeChangeNotify);
}

double EnergyCDManager::EndByClock() const
{
    // In seconds on the scale of UTC ticks, so it can only be compared with other results of this
    // method.
    return TimeSpan{WallClock::Utc().ticks}.TotalSeconds() + remaining;
}

void EnergyCDManager::StoreCountDown()
{
    Preferences::SetInt(typeKey, countDownType);
    // Without a countdown there is no moment to catch up from.
    if (!ShowCD()) return Preferences::Delete(pauseKey);
    // Each kind has its own key, so storing unlimited time leaves the interrupted refill
    // untouched.
    Preferences::SetFloat(IsInNoConsumeStatus() ? unlimitedKey : refillKey, static_cast<float>(remaining));
    Preferences::SetText(pauseKey, std::to_string(WallClock::Utc().ticks));
    storedEnd = EndByClock();
}

int EnergyCDManager::GetNoConsumeTime() const
{
    return IsInNoConsumeStatus() ? WholePart<int>(remaining + dueEarly) : 0;
}

float EnergyCDManager::GetFullLiveSpan() const
{
    if (countDownType != CD_TYPE_NO_FULL) return 0;
    // The running countdown brings the first missing life and each further one takes a full
    // period: with 3 missing, 200 s left and a period of 900 s it is 200 + 2 * 900 = 2000 s.
    return static_cast<float>(remaining + RefillPeriod() * (MissingLives() - 1));
}

bool EnergyCDManager::CheckIfFullLive(const DateTime& at) const
{
    // Also true while lives are unlimited, whatever their count.
    return countDownType != CD_TYPE_NO_FULL || (at - WallClock::Utc()).TotalSeconds() >= GetFullLiveSpan();
}

double* EnergyCDManager::LeftTimeOf(BoosterType type)
{
    auto timer = std::ranges::find(boosterTimers, type, &BoosterTimer::type);
    // Points at the live timer itself, so writing through it changes the countdown.
    return timer == std::end(boosterTimers) ? nullptr : &(this->*timer->left);
}

void EnergyCDManager::ExtendBooster(BoosterType type, double seconds)
{
    // The type must be one in the table, since there is no timer to extend for others. Negative
    // seconds shorten the time, down to 0.
    double& left = *LeftTimeOf(type);
    left = std::max(left + seconds, 0.0);
    StoreBoosters();
}

void EnergyCDManager::RestoreBoosters()
{
    int64_t pausedAt = BoosterInventory::GetBoardBoosterPauseTime();
    double away = pausedAt == 0 ? 0 : TimeAway(static_cast<double>(TimeUtil::GetUnixNow(true) - pausedAt));
    for (auto [type, left] : boosterTimers) {
        double saved = BoosterInventory::GetSavedTimedBoosterLeftTime(type);
        // A timer that had ended stays at 0: with the clock set back, `away` is negative and would
        // otherwise give it time again.
        this->*left = saved > 0 ? std::max(saved - away, 0.0) : 0;
    }
    // Moves the stored moment to now, so the same absence isn't subtracted twice.
    StoreBoosters();
}

void EnergyCDManager::StoreBoosters()
{
    BoosterInventory::SaveBoardBoosterPauseTime();
    for (auto [type, left] : boosterTimers) {
        BoosterInventory::SaveTimedBoosterLeftTime(type, static_cast<float>(this->*left));
    }
}

} // namespace NerioGame
