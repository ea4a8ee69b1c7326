/*
 * Keeps switches that are on or off, alone or in a group that turns the others off when one goes
 * on. A change by SetOn or by the group ends in Switch, which stores the value, updates the looks
 * and then calls the listeners. A toggle is in its group's list from Join to Leave.
 */
#include "engine/ui/toggle.h"

#include <algorithm>

#include "engine/ui/text.h"

namespace engine {

REGISTER_TYPE(Toggle);
REGISTER_TYPE(ToggleGroup);

void Toggle::SetOn(bool on)
{
    if (on == m_isOn) return;
    // The group's own Switch(false) goes round this check, or no other toggle could take over.
    bool mustStayOn = !on && m_group && !m_group->allowsNone && IsRunning() && m_group->Active() == this;
    if (mustStayOn) return;
    Ref<Toggle> self(this); // the listeners of the others may destroy it
    if (on && m_group && IsRunning()) m_group->TurnOthersOff(*this);
    if (self) Switch(on);
}

void Toggle::Switch(bool on)
{
    // A listener of the others may have switched this one meanwhile; then there is no second
    // report.
    if (on == m_isOn) return;
    m_isOn = on;
    ShowValue();
    changed(on);
}

void Toggle::ShowValue()
{
    if (onLook) onLook->SetActive(m_isOn);
    if (offLook) offLook->SetActive(!m_isOn);
    const std::string& style = m_isOn ? onStyle : offStyle;
    if (label && !style.empty()) label->SetStyle(style);
}

void Toggle::SetGroup(Ref<ToggleGroup> group)
{
    // Must come before m_group changes, or the old group would keep this toggle in its list.
    Leave();
    m_group = group;
    if (IsRunning()) Join();
}

void Toggle::OnPointerClick(const PointerEvent& event)
{
    if (event.button == 0 && IsInteractable()) SetOn(!m_isOn);
}

void Toggle::Created()
{
    Selectable::Created();
    ShowValue();
}

void Toggle::Activated()
{
    Selectable::Activated();
    Join();
}

void Toggle::Deactivated()
{
    Selectable::Deactivated();
    Leave();
}

void Toggle::Join()
{
    if (!m_group) return;
    m_group->m_toggles.push_back(this);
    if (m_isOn) m_group->TurnOthersOff(*this);
}

void Toggle::Leave()
{
    if (m_group) std::erase(m_group->m_toggles, this);
}

// Group

Ref<Toggle> ToggleGroup::Active() const
{
    for (Toggle* toggle : m_toggles) {
        if (toggle->IsOn()) return toggle;
    }
    return nullptr;
}

void ToggleGroup::TurnOthersOff(const Toggle& on)
{
    for (Toggle* toggle : Toggles()) {
        if (toggle != &on) toggle->Switch(false);
    }
}

} // namespace engine
