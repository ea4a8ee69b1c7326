#include "engine/ui/button.h"

#include <algorithm>

namespace engine {

REGISTER_TYPE(Button);

void Button::OnPointerClick(const PointerEvent& event)
{
    if (event.button == 0) Click();
}

void Button::Click()
{
    if (!IsInteractable()) return;
    auto listeners = m_more; // any of them may change the list, or destroy this button
    click();
    for (auto& listener : listeners) listener();
}

void Button::AddClick(Action<> action)
{
    m_more.push_back(std::move(action));
}

void Button::RemoveAllClicks()
{
    click = nullptr;
    m_more.clear();
}

} // namespace engine
