/*
 * Turns the difference between the reference's and the screen's proportions into the scaler's
 * match value.
 */
#include "game/ui/ui_adapter.h"

namespace NerioGame {

REGISTER_TYPE(UIAdapter);

void UIAdapter::Created()
{
    m_scaler = Get<CanvasScaler>();
    m_canvas = Get<Canvas>();
}

void UIAdapter::Fit()
{
    Vec2 reference = m_scaler->Reference(), screen = Screen::Size();
    // With the default factor, a 1000x2000 reference on a 1000x1500 screen gives 2 - 1.5 - 0.1 =
    // 0.4.
    m_scaler->SetMatch(reference.y / reference.x - screen.y / screen.x - m_MatchFactor);
}

float UIAdapter::ScaleWithHeight() const
{
    return m_scaler->Reference().y / (m_canvas->PixelRect().height / m_canvas->ScaleFactor());
}

} // namespace NerioGame
