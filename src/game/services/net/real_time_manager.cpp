#include "game/services/net/real_time_manager.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "game/framework/time_util.h"
#include "game/services/net/net_manager.h"

namespace NerioGame {

int64_t RealTimeManager::GetRealTime(const TicksAction& action, bool useLocalTime)
{
    if (useLocalTime || base != 0) {
        int64_t ticks = useLocalTime ? WallClock::Local().ticks : base + elapsed;
        action(ticks);
        return ticks;
    }
    if (action) waiting.push_back(action);
    if (!isAsking) RequestTime();
    return 0;
}

void RealTimeManager::CleanCurrentTime()
{
    base = elapsed = 0;
}

void RealTimeManager::Update()
{
    if (base != 0) elapsed += TimeSpan::FromSeconds(Clock::Delta()).ticks;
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
    constexpr int64_t latest = 4'102'444'800; // the year 2100: what lies behind it is no time
    int64_t now = reply.data ? reply.data->timestamp : 0;
    if (!reply.IsSuccess() || now <= 0 || now > latest) return Answer(0);
    base = TimeUtil::UnixToLocalDateTime(now).ticks;
    elapsed = 0;
    Answer(base);
}

void RealTimeManager::Answer(int64_t ticks)
{
    isAsking = false;
    for (auto& action : std::exchange(waiting, {})) {
        Guarded("who asked for the server's time", [&] { action(ticks); });
    }
}

} // namespace NerioGame
