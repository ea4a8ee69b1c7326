#pragma once

#include "engine/tween/tween.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Steps that only wait and call; without an action they only wait.
struct TweenSequenceUtil
{
    static Sequence DelayedCallback(Action<> action, float delay)
    {
        Sequence sequence(nullptr);
        sequence.Wait(delay).Call(std::move(action));
        return sequence;
    }
    static Sequence& AppendDelayedCallback(Sequence& sequence, Action<> action, float delay)
    {
        return sequence.Wait(delay).Call(std::move(action));
    }
};

} // namespace NerioGame
