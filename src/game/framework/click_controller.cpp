#include "game/framework/click_controller.h"

namespace NerioGame {

REGISTER_TYPE(ClickController);

void ClickController::OnPointerClick(const PointerEvent& event)
{
    if (event.button != button) return;
    StopRoutine(pendingInvoke);
    switch (++clickCount) {
    case 1:
        pendingInvoke = StartRoutine(EndSeries(onSingleClick));
        onAtLeastOneClick();
        break;
    case 2: pendingInvoke = StartRoutine(EndSeries(onDoubleClick)); break;
    default: clickCount = 0; onTripleClick();
    }
}

Routine ClickController::EndSeries(Action<> outcome)
{
    co_await Seconds(timeLimit);
    clickCount = 0;
    outcome();
}

// A series of clicks that was still going on is dropped without a report.
void ClickController::Deactivated()
{
    clickCount = 0;
}

} // namespace NerioGame
