/*
 * Sizes an element's own rectangle, either by what its content asks for or by a fixed ratio of
 * width to height. Both fitters take part in layout passes as controllers that don't place
 * children, and so run before a group on the same object. SizeFitter acts in these passes, while
 * AspectFitter also corrects itself at once whenever its size or settings change.
 */
#include "engine/ui/layout_fitters.h"

namespace engine {

REGISTER_TYPE(SizeFitter);
REGISTER_TYPE(AspectFitter);

namespace {

void SetSizeAlong(Rectangle& rectangle, int axis, float wanted)
{
    Vec2 size = rectangle.Size();
    size[axis] = wanted;
    // Setting an equal size again could call SizeChanged, and through it LayOut, without end.
    if (size != rectangle.Size()) rectangle.SetSize(size);
}

} // namespace

void SizeFitter::SetFit(Fit width, Fit height)
{
    m_width = width;
    m_height = height;
    if (IsRunning()) Layout::Changed(*Rect());
}

// Computes the size without setting it, so that a group around the fitter can reckon with it
// beforehand.
float SizeFitter::SizeAlong(int axis) const
{
    switch (Along(axis)) {
    case Fit::Least: return Layout::LeastSize(Owner(), axis);
    case Fit::Preferred: return Layout::PreferredSize(Owner(), axis);
    case Fit::None: break;
    }
    return -1;
}

void SizeFitter::LayOut(int axis)
{
    // The sizes asked of Layout are never below 0, so -1 stands for Fit::None alone and leaves the
    // axis as it is.
    if (float size = SizeAlong(axis); size >= 0) SetSizeAlong(*Rect(), axis, size);
}

void SizeFitter::Activated()
{
    // The other methods use the rectangle without checking for it.
    if (!Rect()) Owner().Add<Rectangle>();
    Layout::Changed(*Rect());
}

void AspectFitter::SetRatio(float ratio)
{
    m_ratio = ratio;
    SizeChanged();
}

void AspectFitter::SetMode(Mode mode)
{
    m_mode = mode;
    SizeChanged();
}

void AspectFitter::LayOut(int axis)
{
    // A ratio of 0 would divide by zero, and a negative one would give negative sizes.
    if (m_ratio <= 0) return;
    Rectangle& rectangle = *Rect();
    auto parent = Owner().Parent();
    Vec2 around = parent && parent->Rect() ? parent->Rect()->Size() : Vec2(0);
    switch (m_mode) {
    case Mode::WidthControlsHeight:
        // Waits for the second axis, when the width is settled: 200 wide at a ratio of 2 becomes
        // 100 high.
        if (axis == 1) SetSizeAlong(rectangle, 1, rectangle.Width() / m_ratio);
        break;
    case Mode::HeightControlsWidth:
        if (axis == 0) SetSizeAlong(rectangle, 0, rectangle.Height() * m_ratio);
        break;
    case Mode::FitInParent:
    case Mode::CoverParent: {
        // It stays stretched, so that `SizeChanged` is called when the parent's size changes.
        if (rectangle.AnchorMin() != Vec2(0) || rectangle.AnchorMax() != Vec2(1)) rectangle.Stretch();
        bool isWider = around.x / m_ratio < around.y; // at full width it is lower than the parent
        // In a parent of 300 by 100 with a ratio of 2, full width would be 150 high, so isWider is
        // false. FitInParent then takes the height and gives 200 by 100, CoverParent takes the
        // width and gives 300 by 150.
        bool takesWidth = isWider == (m_mode == Mode::FitInParent);
        Vec2 size = takesWidth ? Vec2(around.x, around.x / m_ratio) : Vec2(around.y * m_ratio, around.y);
        if (size != rectangle.Size()) rectangle.SetSize(size);
        break;
    }
    }
}

void AspectFitter::Activated()
{
    if (!Rect()) Owner().Add<Rectangle>();
    SizeChanged();
}

void AspectFitter::SizeChanged()
{
    if (!IsRunning()) return;
    // Runs both axes because each mode acts on a different one. If SetSize leads back here, the
    // size already matches and it ends.
    for (int axis : {0, 1}) LayOut(axis);
}

} // namespace engine
