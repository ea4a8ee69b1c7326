#pragma once

#include "engine/core/timer.h"
#include "engine/ui/image.h"
#include "engine/ui/text.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The way into the season's ladder: how far the next step is, how long the season lasts, and whether a gift waits.
class CorvelleSeasonEntry : public Component
{
    FIELDS(CorvelleSeasonEntry, Component, fill, label, dot)
    ACTIONS(Click)
protected:
    void Activated() override;
    void Deactivated() override { clock.Cancel(); }

private:
    void Refresh();
    void Click();

    Ref<Image> fill;
    Ref<Text> label;
    Ref<Object> dot;
    TimerHandle clock;
};

} // namespace NerioGame
