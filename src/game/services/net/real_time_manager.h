#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/core/action.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"
#include "game/services/net/net_request.h"

namespace NerioGame {

struct CurrentTimeData
{
    FIELDS(CurrentTimeData, void, timestamp)

    int64_t timestamp = 0; // Unix seconds
};

// The time by the server's clock, for what must not depend on the phone's. The server is asked once, and again after
// each pause, since the phone's clock may have been set meanwhile.
class RealTimeManager : public MonoSingleton<RealTimeManager>
{
public:
    using TicksAction = Action<int64_t>;

    // Local time in ticks. While the server's time isn't known it returns 0, and `action` gets the time later, or 0 if
    // the request fails.
    int64_t GetRealTime(const TicksAction& action = {}, bool useLocalTime = false);
    void CleanCurrentTime();

private:
    void ApplicationPaused(bool paused) override;
    void RequestTime();
    void TakeReply(const NetResponse<CurrentTimeData>& reply);
    void Answer(int64_t ticks);

    std::optional<TimeSpan> ahead; // by how much the server's clock is ahead of the phone's
    bool isAsking = false;
    std::vector<TicksAction> waiting;
};

} // namespace NerioGame
