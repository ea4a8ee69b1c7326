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

// A knob that follows the finger along its parent.
class Sliding : public Selectable, public DragReadyHandler, public DragHandler
{
    FIELDS(Sliding, Selectable, m_direction, knob, changed)
public:
    void OnPointerDown(const PointerEvent& event) override;
    void OnDragReady(const PointerEvent&) override {}
    void OnDrag(const PointerEvent& event) override;

    Ref<Object> knob;
    Action<float> changed; // by finger or by code

protected:
    void Created() override;
    void SizeChanged() override { ShowValue(); }
    virtual void ShowValue() = 0;
    virtual void Follow(float point) = 0; // of the knob's centre, 0 to 1 along the way
    virtual float KnobPoint() const = 0;
    // Stretches an element over a part of its parent.
    void Span(Object& element, float from, float to) const;
    int Axis() const { return m_direction == SlideDirection::LeftToRight || IsRightToLeft() ? 0 : 1; }

private:
    bool IsRightToLeft() const { return m_direction == SlideDirection::RightToLeft; }
    bool IsReversed() const { return IsRightToLeft() || m_direction == SlideDirection::TopToBottom; }
    float PointOf(const PointerEvent& event) const;

    SlideDirection m_direction = SlideDirection::LeftToRight;
    float m_grip = 0; // from the knob's centre to the finger
};

// A value between two others, set by a knob or shown as a bar.
class Slider : public Sliding
{
    FIELDS(Slider, Sliding, m_least, m_greatest, m_wholeNumbers, m_value, fill)
public:
    float Value() const { return m_value; }
    void SetValue(float value); // clamped
    float Least() const { return m_least; }
    float Greatest() const { return m_greatest; }
    void SetRange(float least, float greatest);
    void SetWholeNumbers(bool whole);
    float Fraction() const; // 0 to 1
    void SetFraction(float fraction) { SetValue(Lerp(m_least, m_greatest, fraction)); }

    // Reaches up to the value, but is never shorter than its sprite's borders. An image in the mode `Filled` keeps its
    // size and is filled up to the value.
    Ref<Object> fill;

protected:
    void ShowValue() override;
    void Follow(float point) override { SetFraction(point); }
    float KnobPoint() const override { return Fraction(); }

private:
    float m_least = 0, m_greatest = 1, m_value = 0;
    bool m_wholeNumbers = false;
};

// Shows which part of something long is in view, and moves it.
class Scrollbar : public Sliding
{
    FIELDS(Scrollbar, Sliding, m_value, m_size)
public:
    float Value() const { return m_value; } // 0 to 1
    void SetValue(float value);
    float Size() const { return m_size; } // share of the whole that is in view
    void SetSize(float size);

protected:
    void ShowValue() override;
    void Follow(float point) override;
    float KnobPoint() const override { return m_value * (1 - m_size) + m_size / 2; }

private:
    float m_value = 0, m_size = 0.2f;
};

} // namespace engine
