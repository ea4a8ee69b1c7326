#include "game/services/game_offline_manager.h"

#include "engine/core/clock.h"
#include "engine/io/preferences.h"
#include "game/framework/event_center.h"

namespace NerioGame {

using namespace engine;

REGISTER_TYPE(GameOfflineManager);

namespace {

constexpr std::string_view firstEnterKey = "FIRST_ENTER_TIME";
constexpr std::string_view lastStopKey = "LAST_STOP_TIME";
constexpr std::string_view totalKey = "TOTAL_ONLINE_TIMES";

PerRun<Ref<GameOfflineManager>> instance;

DateTime StoredTime(std::string_view key)
{
    std::string text = Preferences::GetText(key);
    auto time = DateTime::ReadIso(text);
    if (!time) throw Error(Format("{0} holds no time: {1}", key, text));
    return *time;
}

} // namespace

Ref<GameOfflineManager> GameOfflineManager::Instance()
{
    return *instance;
}

void GameOfflineManager::Created()
{
    if (!*instance) *instance = this;
}

void GameOfflineManager::Started()
{
    if (m_state == State::Close) Open();
}

void GameOfflineManager::ApplicationPaused(bool paused)
{
    if (paused) {
        Leave();
        m_state = State::Pause;
    } else if (m_state == State::Pause) {
        Open();
    }
}

void GameOfflineManager::Open()
{
    m_state = State::Open;
    StartRoutine(Check());
}

void GameOfflineManager::Leave()
{
    Preferences::SetText(lastStopKey, WallClock::Local().WriteIso());
    UpdateTotal();
}

Routine GameOfflineManager::Check()
{
    co_await Seconds(1);
    DateTime now = WallClock::Local();
    if (!Preferences::Has(firstEnterKey)) Preferences::SetText(firstEnterKey, now.WriteIso());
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
    int32_t before = total - m_lastGameTime;
    Preferences::SetInt(totalKey, before > 0 ? before + gameTime : gameTime);
    m_lastGameTime = gameTime;
}

} // namespace NerioGame
