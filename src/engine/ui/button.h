#pragma once

#include <vector>

#include "engine/ui/selectable.h"

namespace engine {

class Button : public Selectable, public PointerClickHandler
{
    FIELDS(Button, Selectable, click)
public:
    void OnPointerClick(const PointerEvent& event) override; // one click may destroy the button
    void Click();                                            // as if tapped, when it is open to taps

    Action<> click;                 // named in the template or set by its dialog
    void AddClick(Action<> action); // further listeners, after `click`
    void RemoveAllClicks();         // `click` too

private:
    std::vector<Action<>> m_more;
};

} // namespace engine
