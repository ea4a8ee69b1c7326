/*
 * Turns calls on a handle into changes of the state behind it. The methods look that state up by
 * `m_id` anew and do nothing once the player no longer has it, so copies of a handle may outlive
 * the tween. The setters write fields that `TweenState` reads while it is played, and return the
 * handle for chaining. A sequence is a state with a time line instead of a motion, and adding a
 * tween to it takes that tween out of the player's own list. The free functions at the end collect
 * handles by owner or name before they act on them.
 */
#include "engine/tween/tween.h"

#include <algorithm>

#include "engine/core/clock.h"
#include "engine/tween/tween_player.h"

namespace engine {

namespace {

TweenState* Find(uint64_t handle)
{
    return TweenPlayer::Get().Find(handle);
}

// Looks for all of them first, because callbacks may end some, or start others that aren't meant.
template<class Test, class Do> void ForAll(Test test, Do action)
{
    for (uint64_t handle : TweenPlayer::Get().FindAll(test)) {
        if (TweenState* tween = Find(handle)) action(*tween);
    }
}

auto IsOwnedBy(const Tracked& owner)
{
    // Holds the owner's present life by value, so the test needn't touch the owner again after
    // callbacks have run.
    return [life = owner.CurrentLife()](const TweenState& tween) { return tween.hasOwner && tween.owner == life; };
}

auto IsNamed(std::string_view id)
{
    // Unnamed tweens have an empty id, so an empty search must match nothing. The text isn't
    // copied: it has to last through both searches of `CompleteAll`.
    return [id](const TweenState& tween) { return !id.empty() && tween.id == id; };
}

void Kill(TweenState& tween)
{
    tween.Kill();
}

template<class Test> void CompleteAll(Test test)
{
    auto complete = [](TweenState& tween) { tween.Complete(); };
    // Whole sequences go first and play their own steps to the end. The second search is made
    // after that, so it leaves out steps that are over by then.
    ForAll([&](const TweenState& tween) { return !tween.isStep && test(tween); }, complete);
    ForAll([&](const TweenState& tween) { return tween.isStep && tween.HasBegun() && test(tween); }, complete);
}

} // namespace

Tween& Tween::Ease(engine::Ease ease)
{
    if (TweenState* tween = Find(m_id)) {
        tween->ease = ease;
        // `Show` prefers a curve that isn't empty, so an old one would hide the new ease.
        tween->curve = {};
        if (tween->line) tween->bend = RisingCurve::Of(ease);
    }
    return *this;
}

Tween& Tween::Ease(const EaseCurve& curve)
{
    if (TweenState* tween = Find(m_id)) {
        tween->curve = curve;
        // Without a bend the time line runs at its plain pace.
        if (tween->line) tween->bend = curve.IsEmpty() ? nullptr : RisingCurve::Of(curve);
    }
    return *this;
}

Tween& Tween::Delay(float seconds)
{
    if (TweenState* tween = Find(m_id)) tween->delay = seconds > 0 ? seconds : 0;
    return *this;
}

Tween& Tween::Loops(int runs, LoopKind kind)
{
    if (TweenState* tween = Find(m_id)) {
        // 0 becomes 1 and -5 becomes -1, so a count is either at least 1 or means endless.
        tween->runs = runs < 0 ? -1 : std::max(runs, 1);
        tween->loopKind = kind;
    }
    return *this;
}

Tween& Tween::From()
{
    TweenState* tween = Find(m_id);
    // The motion reads `isRelative` here, so `Relative` has to be called before `From`. Setting
    // `hasStart` keeps `Begin` from taking the start a second time, and makes a second `From` do
    // nothing.
    if (tween && tween->motion && !tween->hasStart) {
        tween->motion->BeginFrom(tween->isRelative);
        tween->hasStart = true;
    }
    return *this;
}

Tween& Tween::Relative()
{
    if (TweenState* tween = Find(m_id)) tween->isRelative = true;
    return *this;
}

Tween& Tween::Id(std::string_view id)
{
    if (TweenState* tween = Find(m_id)) tween->id = id;
    return *this;
}

Tween& Tween::Speed(float timeScale)
{
    constexpr float slowest = 1e-6f; // as good as standing still
    // `Span` divides by the speed, so it must stay above zero.
    if (TweenState* tween = Find(m_id)) tween->speed = std::max(timeScale, slowest);
    return *this;
}

Tween& Tween::RealTime()
{
    if (TweenState* tween = Find(m_id)) tween->isRealTime = true;
    return *this;
}

Tween& Tween::OnStart(Action<> action)
{
    if (TweenState* tween = Find(m_id)) tween->onStart = std::move(action);
    return *this;
}

Tween& Tween::OnUpdate(Action<float> action)
{
    if (TweenState* tween = Find(m_id)) tween->onUpdate = std::move(action);
    return *this;
}

Tween& Tween::OnStep(Action<> action)
{
    if (TweenState* tween = Find(m_id)) tween->onStep = std::move(action);
    return *this;
}

Tween& Tween::OnComplete(Action<> action)
{
    if (TweenState* tween = Find(m_id)) tween->onComplete = std::move(action);
    return *this;
}

Tween& Tween::OnKill(Action<> action)
{
    if (TweenState* tween = Find(m_id)) tween->onKill = std::move(action);
    return *this;
}

void Tween::Play()
{
    TweenState* tween = Find(m_id);
    // A tween that is already going is left alone, or it would lose this frame: the player skips a
    // tween whose `since` is the current frame.
    if (!tween || !tween->isPaused) return;
    tween->isPaused = false;
    tween->since = Clock::Frame();
}

void Tween::Pause()
{
    if (TweenState* tween = Find(m_id)) tween->isPaused = true;
}

void Tween::Restart()
{
    if (TweenState* tween = Find(m_id)) tween->Restart();
}

void Tween::Kill()
{
    if (TweenState* tween = Find(m_id)) tween->Kill();
}

void Tween::Complete()
{
    if (TweenState* tween = Find(m_id)) tween->Complete();
}

bool Tween::IsRunning() const
{
    TweenState* tween = Find(m_id);
    // An orphan keeps its old stage until the player next handles it, so the owner is checked as
    // well.
    return tween && !tween->IsOver() && !tween->IsOrphan();
}

bool Tween::IsPaused() const
{
    // `IsRunning` has found the state, so the second lookup can't be null.
    return IsRunning() && Find(m_id)->isPaused;
}

float Tween::Elapsed() const
{
    TweenState* tween = Find(m_id);
    // Counts through all runs but not the delay: with a delay of 1 and runs of 2 seconds, time 4
    // gives 3, while `Duration` stays 2.
    return tween ? static_cast<float>(std::max(tween->time - tween->delay, 0.0)) : 0;
}

float Tween::Duration() const
{
    TweenState* tween = Find(m_id);
    return tween ? static_cast<float>(tween->Length()) : 0;
}

Sequence::Sequence(Tracked* owner)
{
    TweenState& tween = TweenPlayer::Get().Add(owner);
    tween.line = std::make_unique<TimeLine>();
    m_id = tween.handle;
}

// Adds a tween to the sequence's time line, if the sequence hasn't ended and the tween isn't part of another one.
template<class Place> Sequence& Sequence::Add(const Tween& tween, Place place)
{
    TweenState *self = Find(m_id), *step = Find(tween.m_id);
    // A refused tween stays as it was and goes on playing by itself, or in the sequence that has
    // it.
    if (!self || self->IsOver() || !step || step == self || step->isStep) return *this;
    TweenPlayer::Get().MakeStep(*step);
    place(*self->line, *step);
    return *this;
}

Sequence& Sequence::Append(Tween tween)
{
    return Add(tween, [](TimeLine& line, TweenState& step) { line.Append(step); });
}

Sequence& Sequence::Join(Tween tween)
{
    return Add(tween, [](TimeLine& line, TweenState& step) { line.Join(step); });
}

Sequence& Sequence::Insert(float at, Tween tween)
{
    return Add(tween, [at](TimeLine& line, TweenState& step) { line.Insert(at, step); });
}

Sequence& Sequence::Wait(float seconds)
{
    // A state found by this handle has a time line: the constructor makes it, and a place that is
    // used again gets another handle.
    if (TweenState* self = Find(m_id)) self->line->Wait(seconds);
    return *this;
}

Sequence& Sequence::Call(Action<> action)
{
    if (TweenState* self = Find(m_id)) self->line->AppendCall(std::move(action));
    return *this;
}

Sequence& Sequence::Call(float at, Action<> action)
{
    if (TweenState* self = Find(m_id)) self->line->Call(at, std::move(action));
    return *this;
}

void KillTweens(const Tracked& target)
{
    // Steps are found too, even after their sequence has just killed them. They are over by then,
    // so their `onKill` doesn't run twice.
    ForAll(IsOwnedBy(target), Kill);
}

void KillTweens(std::string_view id)
{
    ForAll(IsNamed(id), Kill);
}

void CompleteTweens(const Tracked& target)
{
    CompleteAll(IsOwnedBy(target));
}

void CompleteTweens(std::string_view id)
{
    CompleteAll(IsNamed(id));
}

bool IsTweening(const Tracked& target)
{
    // Paused and waiting tweens count, and so do steps that haven't ended.
    return !TweenPlayer::Get().FindAll(IsOwnedBy(target)).empty();
}

} // namespace engine
