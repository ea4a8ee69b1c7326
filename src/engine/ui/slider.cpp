/*
 * Turns a finger's place on the track into a share from 0 to 1, and a share back into anchors.
 * `Sliding` does the geometry and the direction; `Slider` and `Scrollbar` decide through `Follow`
 * which value a share means and through `ShowValue` where the knob goes. A finger therefore takes
 * the same path through `SetValue` as code does, with the same limits and the same `changed`.
 */
#include "engine/ui/slider.h"

#include <algorithm>
#include <cmath>

#include "engine/core/rectangle.h"
#include "engine/ui/image.h"
#include "engine/ui/layout.h"
#include "engine/ui/screen_points.h"

namespace engine {

REGISTER_TYPE(Slider);
REGISTER_TYPE(Scrollbar);

// Shared

void Sliding::Created()
{
    Selectable::Created();
    ShowValue();
}

void Sliding::OnPointerDown(const PointerEvent& event)
{
    Selectable::OnPointerDown(event);
    if (event.button != 0 || !IsInteractable()) return;
    bool isOnKnob = knob && IsInside(*knob->Rect(), event.position, event.camera);
    // Caught by the knob, it keeps its distance to the finger; pressed beside it, its centre jumps
    // to the finger.
    m_grip = isOnKnob ? PointOf(event) - KnobPoint() : 0;
    Follow(PointOf(event) - m_grip);
}

void Sliding::OnDrag(const PointerEvent& event)
{
    if (event.button == 0 && IsInteractable()) Follow(PointOf(event) - m_grip);
}

float Sliding::PointOf(const PointerEvent& event) const
{
    auto track = knob ? knob->Parent()->Rect() : Rect();
    Box box = track->Local();
    Vec2 point = (ScreenToRectangle(event.position, *track, event.camera) - box.Position()) / box.Size();
    return IsReversed() ? 1 - point[Axis()] : point[Axis()];
}

void Sliding::Span(Object& element, float from, float to) const
{
    Rectangle& rectangle = *element.Rect();
    // From the right or the top, 0 to 0.3 becomes 0.7 to 1. The pair is built before either
    // variable is overwritten.
    if (IsReversed()) std::tie(from, to) = std::pair(1 - to, 1 - from);
    Vec2 min = rectangle.AnchorMin(), max = rectangle.AnchorMax();
    min[Axis()] = from;
    max[Axis()] = to;
    rectangle.SetAnchors(min, max);
}

// Slider

void Slider::SetValue(float value)
{
    if (m_wholeNumbers) value = std::round(value);
    // The range may run backwards, with `m_least` above `m_greatest`, but `clamp` needs its bounds
    // in order.
    value = std::clamp(value, std::min(m_least, m_greatest), std::max(m_least, m_greatest));
    if (value == m_value) return;
    m_value = value;
    ShowValue();
    changed(value);
}

void Slider::SetRange(float least, float greatest)
{
    m_least = least;
    m_greatest = greatest;
    SetValue(m_value);
    // `SetValue` shows nothing if the value stays, yet the knob may have to move: 5 of 10 is a
    // half, 5 of 20 a quarter.
    ShowValue();
}

void Slider::SetWholeNumbers(bool whole)
{
    m_wholeNumbers = whole;
    SetValue(m_value);
}

float Slider::Fraction() const
{
    return m_greatest == m_least ? 0 : std::clamp((m_value - m_least) / (m_greatest - m_least), 0.0f, 1.0f);
}

void Slider::ShowValue()
{
    float fraction = Fraction();
    if (knob) Span(*knob, fraction, fraction);
    if (!fill) return;
    auto image = fill->Get<Image>();
    if (image && image->GetMode() == Image::Mode::Filled) return image->SetFillAmount(fraction);
    float room = fill->Parent()->Rect()->Size()[Axis()];
    // Borders of 20 in a room of 100 make the bar at least 0.2 long; only at 0 does it vanish. The
    // limit of 1 below keeps the bounds of `clamp` in order if the room is smaller than the
    // borders.
    float least = image && room > 0 ? image->LeastSize(Axis()) / room : 0;
    Span(*fill, 0, fraction > 0 ? std::clamp(fraction, std::min(least, 1.0f), 1.0f) : 0);
}

// Scrollbar

void Scrollbar::SetValue(float value)
{
    value = std::clamp(value, 0.0f, 1.0f);
    if (value == m_value) return;
    m_value = value;
    ShowValue();
    changed(value);
}

void Scrollbar::SetSize(float size)
{
    m_size = std::clamp(size, 0.0f, 1.0f);
    ShowValue();
}

void Scrollbar::ShowValue()
{
    // The knob travels only over what its size leaves free: value 0.5 and size 0.2 give 0.4 to
    // 0.6.
    float from = m_value * (1 - m_size);
    if (knob) Span(*knob, from, from + m_size);
}

void Scrollbar::Follow(float point)
{
    // The inverse of `KnobPoint`: a centre at 0.3 with size 0.2 gives 0.1 / 0.8 = 0.25 after half
    // the knob is taken off. A knob that fills the track has nowhere to go, and would divide by
    // zero.
    if (m_size < 1) SetValue((point - m_size / 2) / (1 - m_size));
}

} // namespace engine
