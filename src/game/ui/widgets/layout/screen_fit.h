#pragma once

#include "engine/core/fields.h"
#include "engine/render/particle_system.h"
#include "engine/ui/canvas.h"
#include "game/framework/prelude.h"
#include "game/ui/screen_fitter.h"

namespace NerioGame {

struct ScreenMarginUtil
{
    // Of a canvas so high, what lies beside the notch.
    static float GetScreenMarginTop(float canvasHeight);
};

// Fits the root canvas to the screen: by its width, on wide screens by its height.
class CanvasScalerAdjust : public ScreenFitter
{
    FIELDS(CanvasScalerAdjust, ScreenFitter, defaultWidth, defaultHeight, canvasScaler, root, enableScreenMarginTop)
public:
    int defaultWidth = 1080, defaultHeight = 2160;
    Ref<CanvasScaler> canvasScaler;     // its own when there is none
    Ref<Rectangle> root;                // its top edge moves below the notch
    bool enableScreenMarginTop = false; // the reference is higher by the notch

protected:
    void Started() override;
    void Fit() override;
};

// Keeps its element's top edge below the notch, or stretches it up behind it.
class AdjustTopMargin : public Component
{
    FIELDS(AdjustTopMargin, Component, includeMarginTop)
public:
    bool includeMarginTop = false; // stretches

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

// Fills what it hangs in, enlarged where that is wider than a phone.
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

    Vec3 designScale{0}; // as first found
};

} // namespace NerioGame
