/*
 * Three values in the preferences carry this code from one run to the next: the first entry, the
 * last stop and the seconds played. `Leave` writes the stop time and the total on a pause or at
 * the end, and `Open` starts the routine that compares the stored times with now. `state` pairs
 * each return with an earlier pause.
 */
#include "game/services/game_offline_manager.h"

#include "engine/core/clock.h"
#include "engine/core/format.h"
#include "engine/io/preferences.h"
#include "game/framework/event_center.h"
#include "game/framework/saturated.h"

namespace NerioGame {

REGISTER_TYPE(GameOfflineManager);

namespace {

constexpr std::string_view firstEnterKey = "FIRST_ENTER_TIME";
constexpr std::string_view lastStopKey = "LAST_STOP_TIME";
constexpr std::string_view totalKey = "TOTAL_ONLINE_TIMES";

DateTime StoredTime(std::string_view key)
{
    std::string text = Preferences::GetText(key);
    auto time = DateTime::ReadIso(text);
    if (!time) throw Error(Format("{0} holds no time: {1}", key, text));
    return *time;
}

} // namespace

void GameOfflineManager::Started()
{
    if (state == State::Close) Open();
}

void GameOfflineManager::ApplicationPaused(bool paused)
{
    if (paused) {
        Leave();
        state = State::Pause;
    } else if (state == State::Pause) {
        // A resume counts only after a pause seen here, so one that arrives before it starts no
        // second check.
        Open();
    }
}

void GameOfflineManager::Open()
{
    state = State::Open;
    StartRoutine(Check());
}

void GameOfflineManager::Leave()
{
    Preferences::SetText(lastStopKey, WallClock::Utc().WriteIso());
    UpdateTotal();
}

Routine GameOfflineManager::Check()
{
    co_await Seconds(1);
    DateTime now = WallClock::Utc();
    if (!Preferences::Has(firstEnterKey)) Preferences::SetText(firstEnterKey, now.WriteIso());
    // On the very first run nothing has stopped yet, so no event goes out and
    // `allTimeSinceFirstTime` keeps its value.
    if (!Preferences::Has(lastStopKey)) co_return;
    allTimeSinceFirstTime = now - StoredTime(firstEnterKey);
    BusEventArgs1 offline{now - StoredTime(lastStopKey)};
    EventCenter::Instance().Dispatch(EventNames::OfflineTimesNoticeEvent, Ref<GameOfflineManager>(this), offline);
}

// The total already holds what this run had played when it was last updated.
void GameOfflineManager::UpdateTotal()
{
    int32_t total = Preferences::GetInt(totalKey);
    auto gameTime = static_cast<int32_t>(Clock::Now());
    // With 100 s stored, a pause at 30 s saves 130; the next at 50 s saves 130 - 30 + 50 = 150. A
    // stored total below `lastGameTime` counts as 0.
    int64_t before = std::max<int64_t>(int64_t{total} - lastGameTime, 0);
    Preferences::SetInt(totalKey, Saturated(before + gameTime));
    lastGameTime = gameTime;
}

} // namespace NerioGame
