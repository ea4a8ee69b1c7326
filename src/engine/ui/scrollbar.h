#pragma once

#include "engine/ui/selectable.h"
#include "engine/ui/slider.h"

namespace engine {

// Shows which part of something long is in view, and moves it.
class Scrollbar : public Selectable, public DragReadyHandler, public DragHandler
{
    FIELDS(Scrollbar, Selectable, m_value, m_size, m_direction, knob, changed)
public:
    float Value() const { return m_value; } // 0 to 1
    void SetValue(float value);
    float Size() const { return m_size; } // share of the whole that is in view
    void SetSize(float size);

    void OnPointerDown(const PointerEvent& event) override;
    void OnDragReady(const PointerEvent&) override {}
    void OnDrag(const PointerEvent& event) override;

    Ref<Object> knob; // its anchors are set within its parent
    Action<float> changed;

protected:
    void Created() override;

private:
    void ShowValue();
    void Follow(const PointerEvent& event);

    float m_value = 0, m_size = 0.2f;
    SlideDirection m_direction = SlideDirection::BottomToTop;
    float m_grip = 0;
};

} // namespace engine
