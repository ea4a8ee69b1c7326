/*
 * Passes clicks and presses on, first to the action from the fields, then to the code's, with the
 * object.
 */
#include "game/ui/elements/spare/ugui_event_listener.h"

namespace NerioGame {

REGISTER_TYPE(UGUIEventListener);

void UGUIEventListener::OnPointerClick(const PointerEvent&)
{
    click();
    onClick(Owner());
}

void UGUIEventListener::OnPointerDown(const PointerEvent&)
{
    down();
    onEnter(Owner());
}

} // namespace NerioGame
