#pragma once

#include "engine/core/clock.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// For an `Update` that has something to do once a second: `if (second.HasPassed()) Refresh();`
class EverySecond
{
public:
    bool HasPassed() // asked in every frame
    {
        elapsed += Clock::Delta();
        if (elapsed < 1 - dueEarly) return false;
        elapsed -= 1;
        return true;
    }
    void Restart() { elapsed = 0; }

private:
    double elapsed = 0; // s
};

} // namespace NerioGame
