#pragma once

#include "engine/tween/tween.h"

namespace NerioGame {

// Steps that only wait and call; without an action they only wait.
struct TweenSequenceUtil
{
    static engine::Sequence DelayedCallback(engine::Action<> action, float delay)
    {
        engine::Sequence sequence(nullptr);
        sequence.Wait(delay).Call(std::move(action));
        return sequence;
    }
    static engine::Sequence& AppendDelayedCallback(engine::Sequence& sequence, engine::Action<> action, float delay)
    {
        return sequence.Wait(delay).Call(std::move(action));
    }
};

} // namespace NerioGame
