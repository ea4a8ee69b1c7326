#pragma once

#include "engine/ui/events.h"
#include "engine/ui/graphic.h"

namespace engine {

// What can be pressed: buttons, toggles, sliders, input fields. `enabled` takes it out, `interactable` greys it.
class Selectable : public Component,
                   public PointerDownHandler,
                   public PointerUpHandler,
                   public PointerExitHandler,
                   public PointerEnterHandler
{
    FIELDS(Selectable, Component, m_interactable, pressedScale, target)
public:
    bool IsInteractable() const; // with all canvas groups above
    void SetInteractable(bool interactable);
    bool IsPressed() const { return m_pressed; }
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerEnter(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;

    float pressedScale = 0.96f;
    Ref<Object> target; // what shrinks under the finger; itself by default

protected:
    virtual void LookChanged() {} // pressed, released, opened or closed
    bool m_interactable = true, m_pressed = false;
};

class Button : public Selectable, public PointerClickHandler
{
    FIELDS(Button, Selectable, click)
public:
    void OnPointerClick(const PointerEvent& event) override; // one click may destroy the button
    void Click();                                            // as if tapped, when it is open to taps

    Action<> click;                 // named in the template or set by its dialog
    void AddClick(Action<> action); // further listeners, after `click`
    void RemoveClick(const Action<>& action);
    void RemoveAllClicks(); // `click` too

private:
    std::vector<Action<>> m_more;
};

} // namespace engine
