/*
 * Turns pointer events into changes of alpha and calls the hover and click actions. Entering and
 * leaving fade over FadeTime, while press and release set the alpha at once. Events of buttons
 * other than 0 are ignored.
 */
#include "game/ui/spare/common_button.h"

#include "engine/tween/tweens.h"
#include "game/ui/ui_extension.h"

namespace NerioGame {

REGISTER_TYPE(CommonButton);

void CommonButton::Created()
{
    m_CanvasGroup = Owner().GetOrAdd<CanvasGroup>();
}

void CommonButton::Deactivated()
{
    // Otherwise a button hidden while pale would come back pale.
    m_CanvasGroup->SetAlpha(1);
}

void CommonButton::OnPointerEnter(const PointerEvent& event)
{
    if (event.button != 0) return;
    FadeTo(OnHoverAlpha);
    m_OnHover();
}

void CommonButton::OnPointerExit(const PointerEvent& event)
{
    if (event.button == 0) FadeTo(1);
}

void CommonButton::OnPointerDown(const PointerEvent& event)
{
    if (event.button != 0) return;
    m_CanvasGroup->SetAlpha(OnClickAlpha);
    m_OnClick();
}

void CommonButton::OnPointerUp(const PointerEvent& event)
{
    if (event.button == 0) m_CanvasGroup->SetAlpha(OnHoverAlpha);
}

void CommonButton::FadeTo(float alpha)
{
    // Two fades at once would both write the alpha.
    StopRoutines();
    StartRoutine(UIExtension::FadeToAlpha(m_CanvasGroup, alpha, FadeTime));
}

} // namespace NerioGame
