#pragma once

#include "engine/core/object.h"
#include "engine/core/rectangle.h"
#include "engine/ui/canvas.h"
#include "engine/ui/screen_points.h"

namespace NerioGame {

// The middle of an element of the interface, in pixels
inline engine::Vec2 MiddleOf(const engine::Object& element)
{
    using namespace engine;
    Vec3 middle = element.ToWorld(Vec3(element.Rect()->Local().Centre(), 0));
    return WorldToScreen(middle, element.GetAbove<Canvas>()->GetCamera());
}

// The element that a tap at this point reaches
inline engine::Ref<engine::Object> TouchedAt(engine::Vec2 point)
{
    std::vector<engine::PointerHit> hits;
    engine::Canvas::AddHits(point, hits);
    return hits.empty() ? nullptr : hits.front().object;
}

} // namespace NerioGame
