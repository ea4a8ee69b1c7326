#pragma once

#include <vector>

#include "engine/core/fields.h"
#include "engine/ui/events.h"
#include "engine/ui/graphic.h"

namespace engine {

// What can be pressed: buttons, toggles, sliders, input fields. The picture on its object takes hits for it. It can't
// be pressed while the component is disabled or isn't interactable; only the latter turns it grey.
class Selectable : public Component, public PointerDownHandler, public PointerUpHandler, public SelectHandler
{
    FIELDS(Selectable, Component, m_interactable, pressedScale, pressedShift, greys, target)
public:
    bool IsInteractable() const; // false also if a canvas group above it says so
    void SetInteractable(bool interactable);
    bool IsPressed() const { return m_pressed; }
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

    float pressedScale = 0.96f;
    float pressedShift = -2; // up
    bool greys = true;       // everything on the target, while it isn't interactable
    Ref<Object> target;      // what changes under the finger; itself by default

protected:
    void Created() override; // a subclass that overrides these calls them
    void Activated() override;
    void Deactivated() override;

private:
    Object& Target() const { return target ? *target : Owner(); }
    void Press(bool pressed);
    void ShowGrey(bool grey);

    bool m_interactable = true, m_pressed = false;
    Vec3 m_restScale{1}, m_restPosition{0}; // of the target, from before the press
    Vec3 m_pressedScale{1}, m_pressedPosition{0};
    std::vector<Ref<Graphic>> m_greyed;
};

} // namespace engine
