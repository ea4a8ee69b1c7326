#pragma once

#include <memory>
#include <vector>

#include "engine/core/timer.h"

namespace engine {

// All timers and delayed calls, in order of start. For the frame, components and `StartTimer`.
class Timers
{
public:
    static Timers& Get();

    TimerHandle Start(const Tracked* owner, double seconds, double every, Action<> onEnd, TimerOptions options,
                      bool isCall);
    void Cancel(const Tracked& owner);
    void CancelCalls(const Tracked& owner, const Action<>* action); // null = all
    bool HasCalls(const Tracked& owner, const Action<>& action) const;
    void Run();

private:
    friend struct TimerHandle;

    struct Running
    {
        uint64_t id;
        bool hasOwner;
        Tracked::Life owner;
        double seconds; // of the present round
        double every;   // of the following ones; `never` = there are none
        Action<> onEnd;
        TimerOptions options;
        bool isCall;
        double begun;
        int64_t begunInFrame;
        bool isOver = false;

        bool IsRunning() const { return !isOver && (!hasOwner || owner.Lasts()); }
        double Elapsed() const;
    };

    Running* Find(uint64_t id) const;
    void Advance(Running& timer);
    template<class Matches> void CancelWhere(Matches matches);

    std::vector<std::unique_ptr<Running>> m_all; // by rising id
    uint64_t m_lastId = 0;
};

} // namespace engine
