/*
 * Shows the part for entering or for leaving and fills the sliders within 0.8 s.
 */
#include "game/scenes/wardrobe_transition_canvas.h"

#include "engine/tween/tweens.h"
#include "engine/ui/image.h"

namespace NerioGame {

REGISTER_TYPE(WardrobeTransitionCanvas);

void WardrobeTransitionCanvas::UpdateShow(bool showEnter)
{
    enterObj->SetActive(showEnter);
    outOBj->SetActive(!showEnter);
    FillTo(*sliders, 1, 0.8f);
}

} // namespace NerioGame
