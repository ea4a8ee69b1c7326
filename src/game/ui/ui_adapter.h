#pragma once

#include "engine/ui/canvas.h"
#include "game/ui/screen_fitter.h"

namespace NerioGame {

// Fits the canvas on its object to the screen: a tall one to its width, a short one more and more to its height.
class UIAdapter : public ScreenFitter
{
    FIELDS(UIAdapter, ScreenFitter, m_MatchFactor)
public:
    float ScaleWithHeight() const; // by how much the canvas is lower than its reference
    float Match() const { return m_scaler->Match(); }

protected:
    void Created() override;
    void Fit() override;

private:
    float m_MatchFactor = 0.1f; // how much taller a screen may be before its width alone counts
    Ref<CanvasScaler> m_scaler;
    Ref<Canvas> m_canvas;
};

} // namespace NerioGame
