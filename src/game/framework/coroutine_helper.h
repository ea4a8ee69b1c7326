#pragma once

#include "engine/core/action.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Runs timed code that has no object of its own to run on, or that goes on while scenes change.
class CoroutineHelper : public MonoSingleton<CoroutineHelper>
{
public:
    static void DoActionDelay(float delay, Action<> action); // game time; never inside the call

private:
    Routine Delay(float delay, Action<> action);
};

} // namespace NerioGame
