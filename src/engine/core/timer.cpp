/*
 * Keeps running timers and delayed calls in one list and moves them on when Run is called. Start
 * appends an entry and hands out its id; handles look the entry up again by that id. Cancelling
 * just marks an entry as over, and Run erases the marked ones after its loop, so callbacks may
 * start and cancel timers while the list is being walked.
 */
#include "engine/core/timer.h"

#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/error.h"
#include "engine/core/frame.h"
#include "engine/core/per_run.h"
#include "engine/core/timers.h"

namespace engine {

TimerHandle StartTimer(Tracked* owner, float seconds, Action<> onEnd, TimerOptions options)
{
    // `never` is a finite number, so it passes the check in Start, and Advance can compare with it
    // exactly.
    double every = options.loops ? seconds : never;
    return Timers::Get().Start(owner, seconds, every, std::move(onEnd), std::move(options), false);
}

void CancelTimers(const Tracked& owner)
{
    Timers::Get().Cancel(owner);
}

bool TimerHandle::IsRunning() const
{
    return Timers::Get().Find(id);
}

void TimerHandle::Cancel() const
{
    if (auto* timer = Timers::Get().Find(id)) timer->isOver = true;
}

double TimerHandle::Elapsed() const
{
    auto* timer = Timers::Get().Find(id);
    return timer ? timer->Elapsed() : 0;
}

double TimerHandle::Left() const
{
    auto* timer = Timers::Get().Find(id);
    // Between falling due and the next Run the time may be past the end, hence the lower bound of
    // 0.
    return timer ? std::max(timer->seconds - timer->Elapsed(), 0.0) : 0;
}

Timers& Timers::Get()
{
    static PerRun<Timers> timers;
    return *timers;
}

double Timers::Running::Elapsed() const
{
    // Must read the same clock that Start took `begun` from.
    return (options.realTime ? Clock::RealNow() : Clock::Now()) - begun;
}

TimerHandle Timers::Start(const Tracked* owner, double seconds, double every, Action<> onEnd, TimerOptions options,
                          bool isCall)
{
    if (!std::isfinite(seconds) || !std::isfinite(every)) throw Error("a timer needs a number of seconds");
    double now = options.realTime ? Clock::RealNow() : Clock::Now();
    // Entries are held by pointer so that they stay in place when a callback starts a timer and
    // the list grows. A missing owner needs `hasOwner`, since an empty life counts as ended. Ids
    // start at 1, so a default handle finds nothing.
    m_all.push_back(std::make_unique<Running>(Running{.id = ++m_lastId,
                                                      .hasOwner = owner != nullptr,
                                                      .owner = owner ? owner->CurrentLife() : Tracked::Life(),
                                                      .seconds = std::max(seconds, 0.0),
                                                      .every = std::max(every, 0.0),
                                                      .onEnd = std::move(onEnd),
                                                      .options = std::move(options),
                                                      .isCall = isCall,
                                                      .begun = now,
                                                      .begunInFrame = Clock::Frame()}));
    return {m_lastId};
}

Timers::Running* Timers::Find(uint64_t id) const
{
    // The search relies on rising ids: Start appends at the end, and erasing keeps the order.
    auto place = std::ranges::lower_bound(m_all, id, {}, [](auto& timer) { return timer->id; });
    return place != m_all.end() && (*place)->id == id && (*place)->IsRunning() ? place->get() : nullptr;
}

template<class Matches> void Timers::CancelWhere(Matches matches)
{
    for (auto& timer : m_all) {
        if (matches(*timer)) timer->isOver = true;
    }
}

void Timers::Cancel(const Tracked& owner)
{
    // Delayed calls of the same owner go on; CancelCalls ends those.
    CancelWhere([&](const Running& timer) { return !timer.isCall && timer.owner == owner.CurrentLife(); });
}

void Timers::CancelCalls(const Tracked& owner, const Action<>* action)
{
    CancelWhere([&](const Running& timer) {
        return timer.isCall && timer.owner == owner.CurrentLife() && (!action || timer.onEnd == *action);
    });
}

bool Timers::HasCalls(const Tracked& owner, const Action<>& action) const
{
    return std::ranges::any_of(m_all, [&](auto& timer) {
        return timer->isCall && timer->IsRunning() && timer->owner == owner.CurrentLife() && timer->onEnd == action;
    });
}

void Timers::Run()
{
    // The count is fixed beforehand and entries are reached by index, because callbacks may
    // append. A timer begun in this frame waits for a later one.
    for (size_t i = 0, count = m_all.size(); i < count; ++i) {
        if (m_all[i]->IsRunning() && m_all[i]->begunInFrame < Clock::Frame()) Advance(*m_all[i]);
    }
    std::erase_if(m_all, [](auto& timer) { return !timer->IsRunning(); });
}

void Timers::Advance(Running& timer)
{
    double elapsed = timer.Elapsed();
    bool isDue = elapsed + dueEarly >= timer.seconds;
    // `dueEarly` can end a round before its full time; the tick then still gets the whole length.
    if (isDue) elapsed = std::max(elapsed, timer.seconds);
    Guarded("a timer's tick", [&] { timer.options.onTick(static_cast<float>(elapsed)); });
    // The tick may have cancelled the timer or ended its owner, and then `onEnd` isn't called.
    if (!isDue || !timer.IsRunning()) return;

    if (timer.every == never) {
        // Set before `onEnd`, which therefore sees the timer as no longer running.
        timer.isOver = true;
    } else {
        // Rounds that passed unseen in a long frame are left out, the rest counts for the next one.
        double rest = elapsed - timer.seconds;
        // With rounds of 1 s and 3.25 s elapsed, `rest` is 2.25 and its remainder 0.25, so `begun`
        // moves on by 3 and the new round starts with 0.25 s. Rounds of 0 s skip `fmod`, which has
        // no result for a zero divisor.
        timer.begun += elapsed - (timer.every > 0 ? std::fmod(rest, timer.every) : 0);
        timer.seconds = timer.every;
    }
    Guarded("a timer's end", [&] { timer.onEnd(); });
}

} // namespace engine
