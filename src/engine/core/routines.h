#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/routine.h"

namespace engine {

// All routines of the game, in order of start. For the frame, components and records.
class Routines
{
public:
    static Routines& Get();
    ~Routines();

    RoutineHandle Start(const Tracked& owner, Routine routine, std::string_view name);
    bool IsRunning(RoutineHandle routine) const;
    void Stop(RoutineHandle routine);
    void Stop(const Tracked& owner, std::string_view name);
    void StopAll(const Tracked& owner);

    void RunWaiting();
    void RunEndOfFrame();

private:
    template<class> friend class PerRun;
    struct Running;

    Routines();
    Running* Find(uint64_t id) const;
    void Resume(Running& running);
    void Await(Running& running);
    void Stop(Running& running);
    void End(Running& running);
    bool IsDue(const Running& running) const;
    template<class Visit> void GiveTurn(Visit visit);
    template<class Visit> void ForAllAwaiting(Running& ended, Visit visit);

    std::vector<std::unique_ptr<Running>> m_all; // by rising id
    uint64_t m_lastId = 0;
    uint64_t m_turn = 0; // its number; a frame has two turns: one for waits, one at its end
};

} // namespace engine
