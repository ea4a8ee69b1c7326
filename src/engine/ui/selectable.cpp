/*
 * Handles the press and the grey look that controls have in common. A press moves and scales the
 * target and remembers both states, so that the release can undo it. Grey is a shared material,
 * put on graphics without one and taken off again later.
 */
#include "engine/ui/selectable.h"

#include "engine/core/per_run.h"
#include "engine/core/rectangle.h"
#include "engine/ui/canvas.h"
#include "engine/ui/running.h"

namespace engine {

bool Selectable::IsInteractable() const
{
    if (!m_interactable || !IsRunning()) return false;
    // Goes from the object itself upwards: one running group that isn't interactable is enough to
    // refuse, and a group that ignores its parents ends the search.
    for (Ref<Object> at = Owner(); at; at = at->Parent()) {
        auto* group = FindRunning<CanvasGroup>(*at);
        if (!group) continue;
        if (!group->IsInteractable()) return false;
        if (group->IgnoresParents()) break;
    }
    return true;
}

void Selectable::SetInteractable(bool interactable)
{
    if (interactable == m_interactable) return;
    m_interactable = interactable;
    // Releases a held control at once; `Press` itself doesn't ask whether it is interactable.
    if (!interactable) Press(false);
    if (IsRunning()) ShowGrey(!interactable);
}

void Selectable::OnPointerDown(const PointerEvent& event)
{
    if (event.button == 0 && IsInteractable()) Press(true);
}

void Selectable::OnPointerUp(const PointerEvent& event)
{
    // No check of `IsInteractable` here, or a control that was blocked while held would stay
    // pressed.
    if (event.button == 0) Press(false);
}

void Selectable::Created()
{
    if (auto picture = Get<Graphic>()) picture->takesHits = true;
}

void Selectable::Activated()
{
    if (!m_interactable) ShowGrey(true);
}

void Selectable::Deactivated()
{
    Press(false);
}

// If a tween or a layout moves the target while it is held down, the target stays where that has put it.
void Selectable::Press(bool pressed)
{
    if (pressed == m_pressed) return;
    m_pressed = pressed;
    Object& object = Target();
    if (pressed) {
        m_restScale = object.LocalScale();
        m_restPosition = object.LocalPosition();
        object.SetLocalScale(m_restScale * pressedScale);
        object.SetLocalPosition(m_restPosition + Vec3(0, pressedShift, 0));
        // Kept for the exact comparison on release. Scale and position are compared separately, so
        // a tween that changes only the scale doesn't keep the position from going back.
        m_pressedScale = object.LocalScale();
        m_pressedPosition = object.LocalPosition();
    } else {
        if (object.LocalScale() == m_pressedScale) object.SetLocalScale(m_restScale);
        if (object.LocalPosition() == m_pressedPosition) object.SetLocalPosition(m_restPosition);
    }
}

// Pictures with a material of their own keep it.
void Selectable::ShowGrey(bool grey)
{
    static PerRun<std::shared_ptr<Material>> material;
    if (!*material) *material = std::make_shared<Material>("closed");
    for (auto& graphic : std::exchange(m_greyed, {})) {
        // A graphic that was given another material since then keeps that one.
        if (graphic && graphic->GetMaterial().Get() == material->get()) graphic->SetMaterial(Ptr<Material>());
    }
    if (!grey || !greys) return;
    for (Graphic* graphic : Target().GetAllBelow<Graphic>(true)) {
        // This also skips what a selectable further down has already greyed, so that one remains
        // responsible for it.
        if (graphic->GetMaterial()) continue;
        graphic->SetMaterial(*material);
        m_greyed.push_back(graphic);
    }
}

} // namespace engine
