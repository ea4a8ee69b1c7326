/*
 * Writes the scroll view's world rectangle, from its bottom left and top right corners, into the
 * materials of the renderers below, at the start.
 */
#include "game/ui/effects/ui_effect_clip_rect.h"

#include "engine/render/drawable.h"

namespace NerioGame {

using namespace engine;

REGISTER_TYPE(UIEffectClipRect);

void UIEffectClipRect::Started()
{
    auto corners = m_ScrollView->WorldCorners();
    Vec3 bottomLeft = corners[0], topRight = corners[2];
    for (Renderer* renderer : Owner().GetAllBelow<Renderer>())
        renderer->OwnMaterial().SetVector("_ClipRect", {bottomLeft.x, bottomLeft.y, topRight.x, topRight.y});
}

} // namespace NerioGame
