#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/action.h"
#include "engine/core/math.h"
#include "engine/core/object.h"
#include "engine/tween/ease.h"
#include "engine/tween/ease_curve.h"

namespace engine {

enum class LoopKind
{
    Restart,
    Yoyo,
    Incremental
};
ENUM_NAMES(LoopKind, Restart, Yoyo, Incremental)

// A change of one value over time. This is a handle: copies name the same tween, and a call on one that has ended does
// nothing. `MoveTo(card, {0, 40, 0}, 0.3f).Ease(Ease::OutBack).OnComplete(Bind(this, &Shop::Refresh));`
class Tween
{
public:
    Tween() = default;

    Tween& Ease(engine::Ease ease); // of a sequence it bends the whole time line, calls included
    Tween& Ease(const EaseCurve& curve);
    Tween& Delay(float seconds);                               // once, before everything
    Tween& Loops(int runs, LoopKind kind = LoopKind::Restart); // single runs: yoyo 2 is there and back; -1 = forever
    Tween& From();                                             // from the given value to the one it found when made
    Tween& Relative();                                         // the end value counts from the start value
    Tween& Id(std::string_view id);
    Tween& Speed(float timeScale);
    Tween& RealTime(); // goes on while the game's time stands still
    Tween& OnStart(Action<> action);
    Tween& OnUpdate(Action<float> action); // with the elapsed fraction, after the value
    Tween& OnStep(Action<> action);        // after each single run
    Tween& OnComplete(Action<> action);
    Tween& OnKill(Action<> action); // on an explicit kill only

    void Play();
    void Pause();
    void Restart();         // also from its own completion
    void Kill();            // values stay as they are
    void Complete();        // jumps to the end and runs the completions
    bool IsRunning() const; // neither ended nor killed; also while paused
    bool IsPaused() const;
    float Elapsed() const;
    float Duration() const; // of one run

protected:
    friend class Sequence;
    friend class TweenPlayer;
    explicit Tween(uint64_t id) : m_id(id) {}

    uint64_t m_id = 0;
};

// Tweens and calls on one time line. It starts by itself in the next frame; `Pause` right away makes it wait.
class Sequence : public Tween
{
public:
    explicit Sequence(Tracked* owner);

    Sequence& Append(Tween tween);
    Sequence& Join(Tween tween); // with the one before
    Sequence& Insert(float at, Tween tween);
    Sequence& Wait(float seconds);
    Sequence& Call(Action<> action);
    Sequence& Call(float at, Action<> action);

private:
    template<class Place> Sequence& Add(const Tween& tween, Place place);
};

// Ends the tweens of that target, and the sequences that it owns. An object's own tweens are those of its place, size
// and rotation; its components and materials are targets of their own.
void KillTweens(const Tracked& target);
void KillTweens(std::string_view id);
// Makes tweens jump to their ends: first single tweens and whole sequences, then the steps of other sequences, if they
// have begun.
void CompleteTweens(const Tracked& target);
void CompleteTweens(std::string_view id);
bool IsTweening(const Tracked& target);

} // namespace engine
