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

// Now by the server's clock, for what must not trust the device's. It is asked once, and anew after each pause:
// meanwhile the phone's may have been set.
class RealTimeManager : public MonoSingleton<RealTimeManager>
{
public:
    using TicksAction = Action<int64_t>;

    // Ticks of local time. 0 while the server's time isn't known: then `action` hears it later, or 0 when that fails.
    int64_t GetRealTime(const TicksAction& action = {}, bool useLocalTime = false);
    void CleanCurrentTime();

private:
    void ApplicationPaused(bool paused) override;
    void RequestTime();
    void TakeReply(const NetResponse<CurrentTimeData>& reply);
    void Answer(int64_t ticks);

    std::optional<TimeSpan> ahead; // of the phone's clock
    bool isAsking = false;
    std::vector<TicksAction> waiting;
};

} // namespace NerioGame
