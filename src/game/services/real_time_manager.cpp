/*
 * Answers with a time in ticks, taken from the device's clock or from a server reply that is
 * carried forward by frame time. Callers who come before the reply wait in a list, and one request
 * serves them all. A base of zero means that no server time is known, so the next question sends a
 * new request.
 */
#include "game/services/real_time_manager.h"

#include <utility>

#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "game/framework/time_util.h"
#include "game/services/net_manager.h"

namespace NerioGame {

using namespace engine;

// Returns 0 while the server's time is still unknown; the caller then gets it through `action`,
// which hears 0 if the request fails.
int64_t RealTimeManager::GetRealTime(const TicksAction& action, bool useLocalTime)
{
    if (useLocalTime || m_base != 0) {
        int64_t ticks = useLocalTime ? WallClock::Local().ticks : m_base + m_elapsed;
        action(ticks);
        return ticks;
    }
    if (action) m_waiting.push_back(action);
    if (!m_isAsking) RequestTime();
    return 0;
}

void RealTimeManager::CleanCurrentTime()
{
    m_base = m_elapsed = 0;
}

void RealTimeManager::Update()
{
    if (m_base != 0) m_elapsed += TimeSpan::FromSeconds(Clock::Delta()).ticks;
}

void RealTimeManager::RequestTime()
{
    m_isAsking = true;
    NetManager::Post<CurrentTimeData>("/a/fit/game/system/current_time", NetRequest())
        .Then(Bind(this, &RealTimeManager::TakeReply))
        .Catch(Bind(this, [this] { Answer(0); }));
}

void RealTimeManager::TakeReply(const NetResponse<CurrentTimeData>& reply)
{
    if (!reply.IsSuccessWithData()) return Answer(0);
    m_base = TimeUtil::UnixToLocalDateTime(reply.data->timestamp).ticks;
    m_elapsed = 0;
    Answer(m_base);
}

void RealTimeManager::Answer(int64_t ticks)
{
    m_isAsking = false;
    // The list is emptied before the calls, so an action that asks again joins a fresh list and
    // doesn't change the one being walked.
    for (auto& action : std::exchange(m_waiting, {})) {
        Guarded("who asked for the server's time", [&] { action(ticks); });
    }
}

} // namespace NerioGame
