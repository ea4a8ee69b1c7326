#pragma once

#include "engine/core/fields.h"
#include "engine/render/particle_system.h"
#include "engine/ui/canvas.h"
#include "game/framework/prelude.h"
#include "game/ui/screen_fitter.h"

namespace NerioGame {

struct ScreenMarginUtil
{
    // The height of the notch, in units of a canvas with this height
    static float GetScreenMarginTop(float canvasHeight);
};

// Fits the root canvas to the screen: by its width, on wide screens by its height.
class CanvasScalerAdjust : public ScreenFitter
{
    FIELDS(CanvasScalerAdjust, ScreenFitter, defaultWidth, defaultHeight, canvasScaler, root, enableScreenMarginTop)
public:
    int defaultWidth = 1080, defaultHeight = 2160;
    Ref<CanvasScaler> canvasScaler;     // if empty, the one on this object
    Ref<Rectangle> root;                // its top edge moves below the notch
    bool enableScreenMarginTop = false; // adds the notch to the reference height

protected:
    void Started() override;
    void Fit() override;
};

// Moves the top edge of its element below the notch, or stretches the element up to the edge of the screen.
class AdjustTopMargin : public Component
{
    FIELDS(AdjustTopMargin, Component, includeMarginTop)
public:
    bool includeMarginTop = false; // true: stretches

protected:
    void Started() override;
};

// Enlarges the top bar on screens that are wider than 1 : 2.
class TopbarScale : public ScreenFitter
{
    FIELDS(TopbarScale, ScreenFitter)
protected:
    void Created() override { designScale = Owner().LocalScale().x; }
    void Activated() override { Fit(); }
    void Fit() override;

private:
    float designScale = 1;
};

// Fills its parent. If that is wider than a phone, the content is enlarged.
class WideZoom : public Component
{
    FIELDS(WideZoom, Component, usualWidth, most)
public:
    float usualWidth = 375, most = 1.25f;

protected:
    void Activated() override { Fit(); }
    void SizeChanged() override { Fit(); }

private:
    void Fit();
};

// Scales a particle effect that is drawn for a canvas 812 high.
class WipesAdapter : public Component
{
    FIELDS(WipesAdapter, Component)
protected:
    void Activated() override;

private:
    Routine Adapt();

    Vec3 designScale{0}; // the scale from the template
};

} // namespace NerioGame
