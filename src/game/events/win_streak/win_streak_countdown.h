#pragma once

#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// On a text: how long the present cycle of win streaks still runs. It is hidden when that has ended.
class WinStreakCountdown : public Component
{
    FIELDS(WinStreakCountdown, Component)
protected:
    void Activated() override { StartRoutine(Count()); }

private:
    Routine Count();
};

} // namespace NerioGame
