/*
 * Waits in a coroutine on the shared instance, then calls the action once.
 */
#include "game/framework/coroutine_helper.h"

namespace NerioGame {

void CoroutineHelper::DoActionDelay(float delay, Action<> action)
{
    CoroutineHelper& host = Instance();
    host.StartRoutine(host.Delay(delay, std::move(action)));
}

// Takes both by value: the coroutine needs its own copies after the caller has returned.
Routine CoroutineHelper::Delay(float delay, Action<> action)
{
    co_await Seconds(delay);
    action();
}

} // namespace NerioGame
