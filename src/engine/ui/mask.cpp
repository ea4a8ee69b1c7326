/*
 * Hits count only within a mask's rectangle, seen through the camera of the canvas above it;
 * without a canvas they pass.
 */
#include "engine/ui/mask.h"

#include "engine/core/fields.h"
#include "engine/ui/canvas.h"
#include "engine/ui/screen_points.h"

namespace engine {

REGISTER_TYPE(Mask);
REGISTER_TYPE(RectMask);
REGISTER_TYPE(SoftRectMask);

namespace {

bool IsWithin(const Component& mask, Vec2 screen, Edges inwards = {})
{
    auto canvas = mask.GetAbove<Canvas>();
    // `IsInside` grows the rectangle by its margin, so padding is negated: 10 at the left moves
    // that edge 10 inwards.
    Edges margin{-inwards.left, -inwards.top, -inwards.right, -inwards.bottom};
    return !canvas || IsInside(*mask.Rect(), screen, canvas->GetCamera(), margin);
}

} // namespace

void Mask::SetShowsPicture(bool shows)
{
    m_showsPicture = shows;
    Canvas::PartsChanged(Owner());
}

bool Mask::TakesHit(Vec2 screen) const
{
    return IsWithin(*this, screen);
}

bool RectMask::TakesHit(Vec2 screen) const
{
    return IsWithin(*this, screen, m_padding);
}

} // namespace engine
