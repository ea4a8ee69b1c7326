#pragma once

#include "engine/core/fields.h"
#include "engine/ui/layout.h"

namespace engine {

enum class Fit
{
    None,
    Least,
    Preferred
};
ENUM_NAMES(Fit, None, Least, Preferred)

// Gives its own rectangle the size that its content asks for.
class SizeFitter : public Component, public LayoutController
{
    FIELDS(SizeFitter, Component, m_width, m_height)
public:
    Fit Along(int axis) const { return axis == 0 ? m_width : m_height; }
    void SetFit(Fit width, Fit height);
    float SizeAlong(int axis) const; // what it will give; -1 when it leaves the axis alone

    void LayOut(int axis) override;
    bool PlacesChildren() const override { return false; }

protected:
    void Activated() override;

private:
    Fit m_width = Fit::None, m_height = Fit::None;
};

// Keeps width ÷ height.
class AspectFitter : public Component, public LayoutController
{
    FIELDS(AspectFitter, Component, m_mode, m_ratio)
public:
    enum class Mode
    {
        WidthControlsHeight,
        HeightControlsWidth,
        FitInParent, // the greatest that shows whole
        CoverParent  // the least that leaves nothing free
    };

    void SetRatio(float ratio);
    void SetMode(Mode mode);

    void LayOut(int axis) override;
    bool PlacesChildren() const override { return false; }

protected:
    void Activated() override;
    void SizeChanged() override;

private:
    Mode m_mode = Mode::WidthControlsHeight;
    float m_ratio = 1;
};
ENUM_NAMES(AspectFitter::Mode, WidthControlsHeight, HeightControlsWidth, FitInParent, CoverParent)

} // namespace engine
