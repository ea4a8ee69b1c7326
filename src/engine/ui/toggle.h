#pragma once

#include <string>
#include <vector>

#include "engine/ui/selectable.h"

namespace engine {

class Text;
class ToggleGroup;

// On or off. Every change is reported, by finger or by code; nothing is when the value stays.
class Toggle : public Selectable, public PointerClickHandler
{
    FIELDS(Toggle, Selectable, m_isOn, m_group, onLook, offLook, label, onStyle, offStyle, changed)
public:
    bool IsOn() const { return m_isOn; }
    void SetOn(bool on); // turns the others of its group off first, and stays on when the group wants one to be
    Ref<ToggleGroup> Group() const { return m_group; }
    void SetGroup(Ref<ToggleGroup> group);
    void OnPointerClick(const PointerEvent& event) override;

    Ref<Object> onLook, offLook; // shown in that state only
    Ref<Text> label;
    std::string onStyle, offStyle; // of the label
    Action<bool> changed;

protected:
    void Created() override;
    void Activated() override;
    void Deactivated() override;

private:
    friend class ToggleGroup;
    void Switch(bool on);
    void ShowValue();
    void Join();
    void Leave();

    bool m_isOn = false;
    Ref<ToggleGroup> m_group;
};

// Of its toggles at most one is on.
class ToggleGroup : public Component
{
    FIELDS(ToggleGroup, Component, allowsNone)
public:
    Ref<Toggle> Active() const;
    std::vector<Toggle*> Toggles() const { return m_toggles; } // active ones

    bool allowsNone = false; // a tap may turn the last one off

private:
    friend class Toggle;
    void TurnOthersOff(const Toggle& on);

    std::vector<Toggle*> m_toggles;
};

} // namespace engine
