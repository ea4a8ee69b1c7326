/*
 * Keeps the difference between the server's clock and the phone's, so that one reply serves later
 * calls without the net. Callers that come before the reply are queued in `waiting` and share a
 * single request; `Answer` ends it for all of them, with the time or with 0. A return from a pause
 * drops the difference, and the next call asks again.
 */
#include "game/services/net/real_time_manager.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "game/services/net/net_manager.h"

namespace NerioGame {

static int64_t LocalTicks(TimeSpan ahead)
{
    DateTime utc = WallClock::Utc() + ahead;
    // The offset is in seconds and is looked up for the corrected time, so a change to summer time
    // follows the server's clock.
    return utc.ticks + WallClock::LocalOffset(utc) * TimeSpan::ticksPerSecond;
}

int64_t RealTimeManager::GetRealTime(const TicksAction& action, bool useLocalTime)
{
    if (useLocalTime || ahead) {
        int64_t ticks = LocalTicks(useLocalTime ? TimeSpan() : *ahead);
        action(ticks);
        return ticks;
    }
    if (action) waiting.push_back(action);
    if (!isAsking) RequestTime();
    return 0;
}

void RealTimeManager::CleanCurrentTime()
{
    ahead.reset();
}

void RealTimeManager::ApplicationPaused(bool paused)
{
    if (!paused) CleanCurrentTime();
}

void RealTimeManager::RequestTime()
{
    isAsking = true;
    NetManager::Post<CurrentTimeData>("/a/fit/game/system/current_time", NetRequest())
        .Then(Bind(this, &RealTimeManager::TakeReply))
        .Catch(Bind(this, [this] { Answer(0); }));
}

void RealTimeManager::TakeReply(const NetResponse<CurrentTimeData>& reply)
{
    constexpr int64_t latest = 4'102'444'800; // the year 2100; anything later can't be right
    int64_t now = reply.data ? reply.data->timestamp : 0;
    // A reply without data leaves `now` at 0 and fails here like an error code does.
    if (!reply.IsSuccess() || now <= 0 || now > latest) return Answer(0);
    ahead = DateTime::FromUnixSeconds(now) - WallClock::Utc();
    Answer(LocalTicks(*ahead));
}

void RealTimeManager::Answer(int64_t ticks)
{
    isAsking = false;
    // The queue is emptied and `isAsking` cleared before the actions run, so one that asks again
    // can start a new request without disturbing this loop.
    for (auto& action : std::exchange(waiting, {})) {
        Guarded("who asked for the server's time", [&] { action(ticks); });
    }
}

} // namespace NerioGame
