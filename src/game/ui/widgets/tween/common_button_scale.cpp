/*
 * Eases the object to 95% of its rest scale on a press and back on release; pressedScale 1 turns
 * off the button's own shrinking.
 */
#include "game/ui/widgets/tween/common_button_scale.h"

#include "engine/tween/tweens.h"

namespace NerioGame::Common {

REGISTER_TYPE(ButtonScale);

void ButtonScale::Started()
{
    button = Get<Button>();
    button->pressedScale = 1;
}

void ButtonScale::OnPressDown()
{
    // Taken only once, or a press during the way back would make a half-shrunk scale the rest.
    if (restScale == Vec3(0)) restScale = Owner().LocalScale();
    if (button->IsInteractable()) ScaleTo(Owner(), restScale * 0.95f, 0.1f);
}

void ButtonScale::OnPressUp()
{
    ScaleTo(Owner(), restScale, 0.1f);
}

} // namespace NerioGame::Common
