#pragma once

#include "engine/ui/selectable.h"

namespace engine {

enum class SlideDirection
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom
};
ENUM_NAMES(SlideDirection, LeftToRight, RightToLeft, BottomToTop, TopToBottom)

// A value between two others, set by a knob or shown as a bar. Every change is reported, by finger or by code.
class Slider : public Selectable, public DragReadyHandler, public DragHandler
{
    FIELDS(Slider, Selectable, m_least, m_greatest, m_wholeNumbers, m_value, m_direction, fill, knob, changed)
public:
    float Value() const { return m_value; }
    void SetValue(float value); // clamped
    float Least() const { return m_least; }
    float Greatest() const { return m_greatest; }
    void SetRange(float least, float greatest);
    void SetWholeNumbers(bool whole);
    float Fraction() const; // 0 to 1
    void SetFraction(float fraction);

    void OnPointerDown(const PointerEvent& event) override;
    void OnDragReady(const PointerEvent&) override {}
    void OnDrag(const PointerEvent& event) override;

    // Both are stretched within their parents: the fill up to the value, the knob's anchor at it. A fill that is a
    // filled image changes its amount instead.
    Ref<Object> fill, knob;
    Action<float> changed;

protected:
    void Created() override;

private:
    void ShowValue();
    void Follow(const PointerEvent& event);

    float m_least = 0, m_greatest = 1, m_value = 0;
    bool m_wholeNumbers = false;
    SlideDirection m_direction = SlideDirection::LeftToRight;
    float m_grip = 0; // from the knob's centre to the finger, along the way
};

} // namespace engine
