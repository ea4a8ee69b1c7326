#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/events.h"

namespace NerioGame {

// Tells one click on its element from two and three in quick succession.
class ClickController : public engine::Component, public engine::PointerClickHandler
{
    FIELDS(ClickController, Component, timeLimit, button, onAtLeastOneClick, onSingleClick, onDoubleClick,
           onTripleClick)
public:
    float timeLimit = 0.25f;            // how long a click waits for the next, s of game time
    int button = 0;                     // others don't count
    engine::Action<> onAtLeastOneClick; // at once, with the first of a series
    engine::Action<> onSingleClick, onDoubleClick, onTripleClick;

    void OnPointerClick(const engine::PointerEvent& event) override;

protected:
    void Deactivated() override;

private:
    engine::Routine EndSeries(engine::Action<> outcome);

    int clickCount = 0;
    engine::RoutineHandle pendingInvoke;
};

} // namespace NerioGame
