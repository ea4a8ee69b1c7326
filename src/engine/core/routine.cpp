/*
 * Runs coroutines in turns. `Start` lists a routine and runs it to its first wait; `Await` notes
 * what would end that wait, and `RunWaiting` or `RunEndOfFrame` resumes it in a later turn once
 * that has come. A routine that ends loses its coroutine frame at once, but its entry stays in
 * `m_all` until `GiveTurn` has visited the whole list, so loops and references further up the
 * stack stay valid. Code run by a resume or by a destroyed frame may start and stop routines, so
 * check `frame` again after either.
 */
#include "engine/core/routine.h"

#include <algorithm>
#include <cmath>
#include <optional>

#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/frame.h"
#include "engine/core/per_run.h"
#include "engine/core/routines.h"
#include "engine/core/type_name.h"

namespace engine {

namespace {

Wait TimeWait(Wait::Kind kind, double seconds)
{
    // With NaN or positive infinity the due time would never come. Negative waits become 0, which
    // still lasts until the next frame.
    if (!std::isfinite(seconds)) throw Error("a wait needs a number of seconds");
    return {.kind = kind, .seconds = std::max(seconds, 0.0)};
}

} // namespace

Wait Seconds(double seconds)
{
    return TimeWait(Wait::Kind::Seconds, seconds);
}

Wait RealSeconds(double seconds)
{
    return TimeWait(Wait::Kind::RealSeconds, seconds);
}

bool RoutineHandle::IsRunning() const
{
    return Routines::Get().IsRunning(*this);
}

// One started routine. It is held by pointer, so its address stays the same when a routine starts
// others and the list grows. `CurrentWait` reads the coroutine's promise and needs a `frame` that
// isn't null.
struct Routines::Running
{
    uint64_t id;
    Routine::Frame frame; // null once it has ended
    const Tracked* owner;
    std::string name;
    bool isInside = false; // its code is on the stack: it may not be freed
    bool isStopped = false;
    bool isAwaited = false;

    Wait::Kind waitsFor = Wait::Kind::Frames;
    int64_t begunInFrame = 0;
    uint64_t begunInTurn = 0;
    int64_t dueFrame = 0;
    double due = 0;
    bool isReady = false; // what it waited for is over

    Wait& CurrentWait() const { return frame.promise().wait; }
};

Routines& Routines::Get()
{
    static PerRun<Routines> routines;
    return *routines;
}

Routines::Routines() = default;

Routines::~Routines()
{
    for (auto& running : m_all) {
        if (running->frame) std::exchange(running->frame, nullptr).destroy();
    }
}

RoutineHandle Routines::Start(const Tracked& owner, Routine routine, std::string_view name)
{
    uint64_t id = ++m_lastId;
    m_all.push_back(std::make_unique<Running>(
        Running{.id = id, .frame = routine.Release(), .owner = &owner, .name = std::string(name)}));
    // Runs before `Start` returns, so the handle may name a routine that has already ended.
    Resume(*m_all.back());
    return {id};
}

Routines::Running* Routines::Find(uint64_t id) const
{
    // Ids only rise and erasing keeps the order, so the list can be searched by halves.
    auto place = std::ranges::lower_bound(m_all, id, {}, [](auto& running) { return running->id; });
    bool runs = place != m_all.end() && (*place)->id == id && (*place)->frame && !(*place)->isStopped;
    return runs ? place->get() : nullptr;
}

bool Routines::IsRunning(RoutineHandle routine) const
{
    return Find(routine.id);
}

void Routines::Stop(RoutineHandle routine)
{
    if (Running* running = Find(routine.id)) Stop(*running);
}

void Routines::Stop(const Tracked& owner, std::string_view name)
{
    // By index: destroying a coroutine runs its variables' destructors, which may start routines
    // and grow the list.
    for (size_t i = 0; i < m_all.size(); ++i) {
        if (m_all[i]->owner == &owner && m_all[i]->name == name) Stop(*m_all[i]);
    }
}

void Routines::StopAll(const Tracked& owner)
{
    for (size_t i = 0; i < m_all.size(); ++i) {
        if (m_all[i]->owner == &owner) Stop(*m_all[i]);
    }
}

// One that stops itself still runs to its next wait.
void Routines::Stop(Running& running)
{
    running.isStopped = true;
    // `Resume` sees the mark when the code returns to it, and ends the routine there.
    if (running.isInside) return;
    End(running);
    // Those that wait for a stopped routine go on at a later turn; after a normal end, `Resume`
    // runs them at once.
    ForAllAwaiting(running, [](Running& other) { other.isReady = true; });
}

void Routines::End(Running& running)
{
    if (!running.frame) return;
    auto keeper = running.frame.promise().keeper; // keeps the record until the coroutine's variables are destroyed
    // Cleared before destroying, so that a destructor that stops this routine again finds nothing
    // left to destroy.
    std::exchange(running.frame, nullptr).destroy();
}

template<class Visit> void Routines::ForAllAwaiting(Running& ended, Visit visit)
{
    if (!std::exchange(ended.isAwaited, false)) return;
    for (size_t i = 0; i < m_all.size(); ++i) {
        Running& other = *m_all[i];
        // One that is inside still shows the wait it has already left, so it doesn't count as
        // waiting.
        if (other.frame && !other.isInside && other.waitsFor == Wait::Kind::Routine &&
            other.CurrentWait().routine.id == ended.id)
            visit(other);
    }
}

void Routines::Resume(Running& running)
{
    // The coroutine would go on in a method of an object that is destroyed.
    if (running.frame.promise().HostIsGone()) return Stop(running);
    running.isInside = true;
    running.frame.resume();
    running.isInside = false;

    if (!running.frame.done() && !running.isStopped) return Await(running);
    // Read before `End`, which destroys the promise that holds it.
    if (auto failure = running.frame.promise().failure) {
        Guarded("a routine of " + TypeName(typeid(*running.owner)), [&] { std::rethrow_exception(failure); });
    }
    End(running);
    ForAllAwaiting(running, [this](Running& other) { Resume(other); });
}

void Routines::Await(Running& running)
{
    Wait& wait = running.CurrentWait();
    running.waitsFor = wait.kind;
    running.begunInFrame = Clock::Frame();
    running.begunInTurn = m_turn;
    running.isReady = false;
    switch (wait.kind) {
    case Wait::Kind::Frames: running.dueFrame = Clock::Frame() + wait.frames; break;
    case Wait::Kind::Seconds: running.due = Clock::Now() + wait.seconds; break;
    case Wait::Kind::RealSeconds: running.due = Clock::RealNow() + wait.seconds; break;
    case Wait::Kind::Routine:
        // A routine that has already ended is never waited for, but the waiting one still goes on
        // only at a later turn.
        if (Running* other = Find(wait.routine.id))
            other->isAwaited = true;
        else
            running.isReady = true;
        break;
    default: break;
    }
}

bool Routines::IsDue(const Running& running) const
{
    // A routine resumed by the end of an earlier one can be reached again in the same turn.
    // Without these checks its new wait could end at once.
    bool newFrame = running.begunInFrame < Clock::Frame(), newTurn = running.begunInTurn < m_turn;
    // Comes before the switch, because the test of a condition may use the host.
    if (running.frame.promise().HostIsGone()) return true; // to be ended
    switch (running.waitsFor) {
    case Wait::Kind::Frames: return running.dueFrame <= Clock::Frame();
    case Wait::Kind::Seconds: return newFrame && Clock::Now() + dueEarly >= running.due;
    case Wait::Kind::RealSeconds: return newFrame && Clock::RealNow() + dueEarly >= running.due;
    case Wait::Kind::FixedStep: return newFrame && Clock::FixedSteps() > 0;
    case Wait::Kind::Condition: return newTurn && running.CurrentWait().test(running.CurrentWait().state);
    case Wait::Kind::Routine: return newTurn && running.isReady;
    case Wait::Kind::EndOfFrame: return false;
    }
    return false;
}

// Routines that start during this turn have already run to their first wait, so they are left out.
template<class Visit> void Routines::GiveTurn(Visit visit)
{
    ++m_turn;
    // The count is taken first, and entries are erased only after the loop, so no index shifts
    // during the turn.
    for (size_t i = 0, count = m_all.size(); i < count; ++i) {
        if (m_all[i]->frame) visit(*m_all[i]);
    }
    std::erase_if(m_all, [](auto& running) { return !running->frame; });
}

void Routines::RunWaiting()
{
    GiveTurn([this](Running& running) {
        std::optional<bool> isDue;
        Guarded("the condition of a routine", [&] { isDue = IsDue(running); });
        if (!isDue) Stop(running); // it would fail in every frame
        // `Stop` or the condition itself may have ended the routine, which leaves no frame to
        // resume.
        if (!isDue.value_or(false) || !running.frame) return;
        int times = running.waitsFor == Wait::Kind::FixedStep ? Clock::FixedSteps() : 1;
        // With 3 fixed steps in a frame, a routine that awaits a step each time is resumed 3
        // times; it drops out early when it ends or waits for something else.
        do Resume(running);
        while (--times > 0 && running.frame && running.waitsFor == Wait::Kind::FixedStep);
    });
}

void Routines::RunEndOfFrame()
{
    GiveTurn([this](Running& running) {
        // One that begins this wait during the turn is left for the next frame's end.
        if (running.waitsFor == Wait::Kind::EndOfFrame && running.begunInTurn < m_turn) Resume(running);
    });
}

} // namespace engine
