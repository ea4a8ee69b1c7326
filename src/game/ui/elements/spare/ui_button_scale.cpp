/*
 * Tweens the element to its smaller scale at the press and back at the release. Both aims come
 * from the first scale, so quick taps don't shrink it further and further.
 */
#include "game/ui/elements/spare/ui_button_scale.h"

#include "engine/tween/tweens.h"

namespace NerioGame {

REGISTER_TYPE(UIButtonScale);

static constexpr float scaleTime = 0.05f;

void UIButtonScale::OnPointerDown(const PointerEvent&)
{
    ScaleTo(Owner(), initScale * minScaler, scaleTime);
}

void UIButtonScale::OnPointerUp(const PointerEvent&)
{
    ScaleTo(Owner(), initScale, scaleTime);
}

} // namespace NerioGame
