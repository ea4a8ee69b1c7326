#pragma once

#include <vector>

#include "engine/core/action.h"

namespace engine {

class TweenState;

// The steps of a sequence by their time: tweens and calls.
class TimeLine
{
public:
    struct Step
    {
        double at = 0;
        TweenState* tween = nullptr; // none: a call
        Action<> call;
        bool isCalled = false;
    };

    void Append(TweenState& tween);
    void Join(TweenState& tween);
    void Insert(double at, TweenState& tween);
    void Wait(double seconds);
    void Call(double at, Action<> action);
    void AppendCall(Action<> action);

    double Length() const { return m_length; }
    double NextEvent() const; // infinite when nothing is left
    // `self` is the sequence: a step may end it.
    void PlayTo(double place, const TweenState& self);
    // For yoyo loops: sets values and runs calls, but no step reports a start or an end.
    void PlayBackTo(double place, const TweenState& self);
    void Rewind();
    void BeginAgain();
    const std::vector<Step>& Steps() const { return m_steps; }

private:
    void Add(Step step);

    std::vector<Step> m_steps;
    double m_length = 0;
    double m_lastAt = 0; // where the step added last begins, for `Join`
};

} // namespace engine
