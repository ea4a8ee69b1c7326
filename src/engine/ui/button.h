#pragma once

#include <vector>

#include "engine/ui/selectable.h"

namespace engine {

class Button : public Selectable, public PointerClickHandler
{
    FIELDS(Button, Selectable, click)
public:
    void OnPointerClick(const PointerEvent& event) override; // a listener may destroy the button
    void Click(); // as if it was tapped; nothing happens while it isn't interactable

    Action<> click;                 // named in the template or set by its dialog
    void AddClick(Action<> action); // further listeners, after `click`
    void RemoveAllClicks();         // `click` too

private:
    std::vector<Action<>> m_more;
};

} // namespace engine
