#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/events.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Tells one click on its element from two and three in quick succession.
class ClickController : public Component, public PointerClickHandler
{
    FIELDS(ClickController, Component, timeLimit, button, onAtLeastOneClick, onSingleClick, onDoubleClick,
           onTripleClick)
public:
    float timeLimit = 0.25f;    // how long a click waits for the next, s of game time
    int button = 0;             // others don't count
    Action<> onAtLeastOneClick; // at once, with the first of a series
    Action<> onSingleClick, onDoubleClick, onTripleClick;

    void OnPointerClick(const PointerEvent& event) override;

protected:
    void Deactivated() override;

private:
    Routine EndSeries(Action<> outcome);

    int clickCount = 0;
    RoutineHandle pendingInvoke;
};

} // namespace NerioGame
