/*
 * Keeps the steps of a sequence sorted by their start and plays them forwards or backwards to a
 * place. Adding goes through `Add`, which also keeps the length and the start that `Join` uses. A
 * tween gets the place in its own time: less its start, times its speed. Tweens are pointed to and
 * not owned here. Since a step may end the sequence, the play loops compare `turn` after each one.
 */
#include "engine/tween/time_line.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/core/frame.h"
#include "engine/tween/tween_state.h"

namespace engine {

void TimeLine::Add(Step step)
{
    m_lastAt = step.at;
    m_length = std::max(m_length, step.at + (step.tween ? step.tween->Span() : 0));
    // Steps with the same start stay in the order in which they were added.
    auto later = std::upper_bound(m_steps.begin(), m_steps.end(), step.at,
                                  [](double at, const Step& other) { return at < other.at; });
    m_steps.insert(later, std::move(step));
}

void TimeLine::Append(TweenState& tween)
{
    Add({m_length, &tween});
}

void TimeLine::Join(TweenState& tween)
{
    Add({m_lastAt, &tween});
}

void TimeLine::Insert(double at, TweenState& tween)
{
    Add({std::max(at, 0.0), &tween});
}

void TimeLine::Wait(double seconds)
{
    // With length 2, `Wait(1)` lets a `Join` begin at 2 and an `Append` at 3.
    m_lastAt = m_length;
    m_length += std::max(seconds, 0.0);
}

void TimeLine::Call(double at, Action<> action)
{
    Add({std::max(at, 0.0), nullptr, std::move(action)});
}

void TimeLine::AppendCall(Action<> action)
{
    Call(m_length, std::move(action));
}

double TimeLine::NextEvent() const
{
    double next = TweenState::endless;
    for (const Step& step : m_steps) {
        if (step.at >= next) break;
        // A tween counts in its own time: starting at 1 with speed 2, an event at 4 comes at 1 + 4
        // / 2 = 3.
        if (step.tween)
            next = std::min(next, step.at + step.tween->NextEvent() / step.tween->speed);
        else if (!step.isCalled)
            next = step.at;
    }
    return next;
}

void TimeLine::PlayTo(double place, const TweenState& self)
{
    uint32_t turn = self.turn;
    // Goes by index and asks for the size again, as a call may add steps and move the list.
    for (size_t i = 0; i < m_steps.size() && m_steps[i].at <= place + dueEarly; ++i) {
        Step& step = m_steps[i];
        if (step.tween) {
            step.tween->MoveTo((place - step.at) * step.tween->speed);
        } else if (!step.isCalled) {
            // Marked before it runs, so playing again from inside the call doesn't repeat it. The
            // action is copied because the list may change meanwhile.
            step.isCalled = true;
            Guarded("a sequence's call", [action = step.call] { action(); });
        }
        if (self.turn != turn) return;
    }
}

void TimeLine::PlayBackTo(double place, const TweenState& self)
{
    uint32_t turn = self.turn;
    for (size_t i = m_steps.size(); i-- > 0;) {
        if (i >= m_steps.size()) continue;
        Step& step = m_steps[i];
        if (step.tween) {
            // A tween that ends before `place` isn't reached yet: one from 1 to 3 is left alone at
            // 3.5.
            if (step.at + step.tween->Span() >= place) step.tween->MoveBackTo((place - step.at) * step.tween->speed);
        } else if (step.isCalled && step.at + dueEarly >= place) {
            // Makes the call due again for the next way forward.
            step.isCalled = false;
            Guarded("a sequence's call", [action = step.call] { action(); });
        }
        if (self.turn != turn) return;
    }
}

void TimeLine::Rewind()
{
    // The youngest first: where several steps drive one value, the first one's start stays.
    for (size_t i = m_steps.size(); i-- > 0;) {
        m_steps[i].isCalled = false;
        if (m_steps[i].tween) m_steps[i].tween->Rewind();
    }
}

void TimeLine::BeginAgain()
{
    for (Step& step : m_steps) {
        step.isCalled = false;
        if (step.tween) step.tween->BeginAgain();
    }
}

} // namespace engine
