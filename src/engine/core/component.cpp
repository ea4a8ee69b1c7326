/*
 * Takes a component through its stages and calls its hooks on the way. `RefreshRunning` compares
 * stage, enabled flag and the owner's state with what was last reported, and calls Activated or
 * Deactivated on a change; `Create` doesn't call it, so that is left to the caller. `Destroy` runs
 * `Leave`, then `End`, and passes the object to the World. Routines and timed calls are handed on
 * with the component as their owner.
 */
#include "engine/core/component.h"

#include <algorithm>

#include "engine/core/frame.h"
#include "engine/core/rectangle.h"
#include "engine/core/routines.h"
#include "engine/core/timers.h"
#include "engine/core/world.h"

namespace engine {

Component::~Component() = default;

void Component::SetEnabled(bool enabled)
{
    m_enabled = enabled;
    RefreshRunning();
}

void Component::Destroy()
{
    if (m_stage >= Stage::Leaving) return;
    Leave();
    End();
    if (m_owner->m_rect == this) m_owner->m_rect = nullptr;
    auto& all = m_owner->m_components;
    // Looked up after `Leave`, because its hooks may add or remove components and so invalidate an
    // earlier iterator.
    auto place = std::find_if(all.begin(), all.end(), [this](auto& one) { return one.get() == this; });
    World::Get().Bury(std::move(*place));
    all.erase(place);
}

void Component::Create()
{
    if (m_stage != Stage::Built) return;
    m_stage = Stage::Creating;
    CallHook(*this, "Created", &Component::Created);
    // The hook may have destroyed the component; its later stage must not be set back.
    if (m_stage == Stage::Creating) m_stage = Stage::Created;
}

void Component::RefreshRunning()
{
    bool runs = m_stage == Stage::Created && m_enabled && m_owner->m_active;
    if (runs == m_running) return;
    // Set before the hooks, so that a nested call from one of them compares with the new state.
    m_running = runs;
    if (runs) {
        World::Get().Enlist(*this);
        CallHook(*this, "Activated", &Component::Activated);
    } else {
        m_activation = 0;
        CallHook(*this, "Deactivated", &Component::Deactivated);
    }
}

void Component::Leave()
{
    if (m_stage >= Stage::Leaving) return;
    bool wasCreated = m_stage != Stage::Built;
    // The stage changes first: this makes `RefreshRunning` see a component that no longer runs,
    // and a `Destroy` from within a hook return at once.
    m_stage = Stage::Leaving;
    RefreshRunning();
    StopRoutines();
    if (wasCreated) CallHook(*this, "Destroyed", &Component::Destroyed);
}

void Component::End()
{
    m_stage = Stage::Gone;
    EndLife();
}

void Component::ReportFailedHook(const Component& component, const char* name)
{
    Frame::ReportException(std::string(TypeName(typeid(component))) + "::" + name + " of " + component.Name());
}

// Timed code

RoutineHandle Component::StartRoutine(Routine routine, std::string_view name)
{
    if (!m_owner->IsActive() || m_stage >= Stage::Leaving) return {};
    m_hasRoutines = true;
    return Routines::Get().Start(*this, std::move(routine), name);
}

void Component::StopRoutine(RoutineHandle routine)
{
    Routines::Get().Stop(routine);
}

void Component::StopRoutine(std::string_view name)
{
    if (m_hasRoutines) Routines::Get().Stop(*this, name);
}

void Component::StopRoutines()
{
    // The flag is cleared first, so a nested call finds nothing to do.
    if (std::exchange(m_hasRoutines, false)) Routines::Get().StopAll(*this);
}

void Component::CallLater(float seconds, Action<> action)
{
    Timers::Get().Start(this, seconds, never, std::move(action), {}, true);
}

void Component::CallRepeatedly(float firstAfter, float every, Action<> action)
{
    Timers::Get().Start(this, firstAfter, every, std::move(action), {}, true);
}

void Component::CancelCalls(const Action<>& action)
{
    Timers::Get().CancelCalls(*this, &action);
}

void Component::CancelCalls()
{
    Timers::Get().CancelCalls(*this, nullptr);
}

bool Component::HasCalls(const Action<>& action) const
{
    return Timers::Get().HasCalls(*this, action);
}

} // namespace engine
