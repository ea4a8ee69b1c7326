#pragma once

#include "engine/core/action.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// Runs timed code that has no object of its own to run on, or that goes on while scenes change.
class CoroutineHelper : public MonoSingleton<CoroutineHelper>
{
public:
    static void DoActionDelay(float delay, engine::Action<> action); // game time; never inside the call

private:
    engine::Routine Delay(float delay, engine::Action<> action);
};

} // namespace NerioGame
