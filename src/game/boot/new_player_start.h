#pragma once

#include "engine/core/routine.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

namespace NerioGame {

// An account was closed: nothing of the player stays, neither on the disk nor in memory, and the launch page waits for
// the next one.
class NewPlayerStart : public MonoSingleton<NewPlayerStart>
{
public:
    static constexpr bool outlivesPlayer = true;

    static void Begin();
    static void Complete(); // at the start, if the game was ended in the middle of it; call it before anything is read

private:
    Routine Run();
};

} // namespace NerioGame
