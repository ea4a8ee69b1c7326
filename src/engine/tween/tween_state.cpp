/*
 * Plays one tween or sequence on its own clock. `Advance` goes from event to event, and `MoveTo`
 * sets the time, begins the tween if it is due, shows the value and closes the runs that have
 * ended. Callbacks may kill, complete or restart the tween on the way, which changes `turn`; the
 * code after each call checks for that and stops.
 */
#include "engine/tween/tween_state.h"

#include <algorithm>
#include <cmath>

#include "engine/core/clock.h"
#include "engine/core/frame.h"

namespace engine {

double TweenState::End() const
{
    return runs < 0 ? endless : delay + runs * Length();
}

double TweenState::NextEvent() const
{
    if (IsOver()) return endless;
    if (stage == Stage::Waiting) return delay;
    double whole = Length();
    if (!line || RunsBack()) return runStart + whole;
    double place = line->NextEvent();
    if (place > whole) return runStart + whole;
    // Turns a place on the line back into time: if the bend reaches 0.25 only at 0.5, an event at
    // 1 of 4 seconds is due at 2. An infinite length would give no number here.
    if (bend && whole > 0 && whole < endless) place = bend->Reaches(place / whole) * whole;
    return runStart + place;
}

void TweenState::Advance(double to)
{
    uint32_t before = turn;
    do {
        double next = NextEvent();
        // Stops at each event, so its callback sees the values of that moment even in a long
        // frame. The time never goes back.
        MoveTo(next <= to + dueEarly ? std::max(next, time) : to);
    } while (turn == before && !IsOver() && !isPaused && time < to);
}

void TweenState::MoveTo(double to)
{
    if (IsOver()) return;
    // The motion may refer to the target, so it mustn't be used once that is gone.
    if (IsOrphan()) return Die();
    time = to;
    if (stage == Stage::Waiting && (to + dueEarly < delay || !Begin())) return;
    while (true) {
        double inRun = time - runStart;
        bool ends = inRun + dueEarly >= Length();
        // A start that is slightly early gives a negative time, hence the 0. With runs of 2
        // seconds, time 5 shows 2, 2 and then 1.
        if (!Show(ends ? Length() : std::max(inRun, 0.0), RunsBack())) return;
        if (!ends || inRun + dueEarly < Length()) return; // its last call may have lengthened it
        if (!Call(onStep)) return;
        // Endless runs without any real length would keep this loop going for ever.
        bool wouldHang = runs < 0 && Length() <= dueEarly;
        if (run + 1 == runs || wouldHang) return Finish();
        NextRun();
    }
}

void TweenState::MoveBackTo(double to)
{
    if (stage == Stage::Dead || !hasStart) return;
    if (IsOrphan()) return Die();
    double whole = Length(), inside = std::clamp(to - delay, 0.0, std::max(End() - delay, 0.0));
    // At the very end of 3 runs of 2 seconds, 6 / 2 gives 3; the limit keeps it in run 2, shown at
    // its full 2 seconds.
    run = whole > 0 && runs > 0 ? std::min(static_cast<int>(inside / whole), runs - 1) : 0;
    Show(std::min(inside - run * whole, whole), true);
}

// Runs it; false when it ended, restarted or orphaned this tween.
template<class... A> bool TweenState::Call(const Action<A...>& action, A... arguments)
{
    uint32_t before = turn;
    if (action) Guarded("a tween's callback", [&] { action(arguments...); });
    if (turn != before) return false;
    if (!IsOrphan()) return true;
    Die();
    return false;
}

bool TweenState::Begin()
{
    stage = Stage::Running;
    run = 0;
    // Counts from the delay, not from the present time, so what a late frame has gone beyond it
    // isn't lost.
    runStart = delay;
    if (!Call(onStart)) return false;
    // Comes after `onStart`, which may still change the value. After a restart, `hasStart` is set
    // and the first start value is kept.
    if (motion && !hasStart)
        Guarded("the start of a tween", [this] { motion->Begin(isRelative); });
    else if (motion && repeatsChange)
        Guarded("the start of a tween", [this] { motion->BeginAgain(); });
    hasStart = true;
    repeatsChange = false;
    return true;
}

bool TweenState::Show(double inRun, bool backwards)
{
    uint32_t before = turn;
    double whole = Length();
    double elapsed = whole > 0 ? inRun / whole : 1;
    if (line) {
        double place = RunsBack() ? whole - inRun : inRun;
        if (bend && whole > 0 && whole < endless) place = bend->At(place / whole) * whole;
        backwards ? line->PlayBackTo(place, *this) : line->PlayTo(place, *this);
    } else {
        auto t = static_cast<float>(RunsBack() ? 1 - elapsed : elapsed);
        float eased = curve.IsEmpty() ? Evaluate(ease, t) : curve.Evaluate(t);
        Guarded("a tween", [&] { motion->Show(eased, loopKind == LoopKind::Incremental ? run : 0); });
    }
    // The fraction is neither eased nor mirrored: 0.5 of 2 seconds gives 0.25 even in a yoyo's way
    // back, where the value is taken at 0.75.
    return turn == before && (!onUpdate || Call(onUpdate, static_cast<float>(elapsed)));
}

void TweenState::NextRun()
{
    runStart += Length();
    ++run;
    // A yoyo's way back plays the line from where it now stands, at its end.
    if (!line || RunsBack()) return;
    loopKind == LoopKind::Incremental ? line->BeginAgain() : line->Rewind();
}

void TweenState::Finish()
{
    stage = Stage::Completed;
    // Lets `Restart` work from within `onComplete`, though the stage is already over.
    isFinishing = true;
    Call(onComplete);
    isFinishing = false;
}

void TweenState::Die()
{
    stage = Stage::Dead;
    ++turn;
}

void TweenState::Rewind()
{
    if (stage == Stage::Dead) return;
    if (IsOrphan()) return Die();
    if (line)
        line->Rewind();
    else if (hasStart)
        Guarded("a tween", [this] { motion->Show(0, 0); });
    stage = Stage::Waiting;
    time = 0;
}

void TweenState::BeginAgain()
{
    if (stage == Stage::Dead) return;
    if (line) line->BeginAgain();
    stage = Stage::Waiting;
    time = 0;
    repeatsChange = true;
}

void TweenState::Kill()
{
    bool wasOver = IsOver();
    // Even a completed tween is marked dead, so that it can't be restarted from its own completion
    // any more.
    Die();
    if (wasOver) return;
    if (line) {
        // An `onKill` may change the list of steps, so its size is read anew each time.
        for (size_t i = 0; i < line->Steps().size(); ++i) {
            if (TweenState* step = line->Steps()[i].tween) step->Kill();
        }
    }
    Guarded("a tween's callback", [action = onKill] { action(); });
}

void TweenState::Complete()
{
    if (IsOver()) return;
    ++turn; // code that is in the middle of playing it stops there
    isPaused = false;
    // An endless tween ends with its present run: in run 4, `runs` becomes 5.
    if (runs < 0) runs = run + 1;
    if (End() < endless)
        Advance(End());
    else
        Finish();
}

void TweenState::Restart()
{
    if (isStep || stage == Stage::Dead || (IsOver() && !isFinishing)) return;
    ++turn;
    isPaused = false;
    since = Clock::Frame();
    Rewind();
}

} // namespace engine
