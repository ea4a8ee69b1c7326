#pragma once

#include "engine/core/fields.h"
#include "engine/core/timer.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Stands for what the dialogs after a level show of an event that runs: there is nothing to see yet, and it is over at
// once.
class LevelEventCell : public Component
{
    FIELDS(LevelEventCell, Component)
public:
    float seconds = 0; // that it takes; tests make it longer

protected:
    void EndLater(const Action<>& end)
    {
        if (seconds > 0)
            StartTimer(this, seconds, end);
        else
            end();
    }
};

} // namespace NerioGame
