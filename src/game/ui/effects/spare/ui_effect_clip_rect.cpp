/*
 * Hands the world rectangle of the scroll view to the materials of the renderers below.
 */
#include "game/ui/effects/spare/ui_effect_clip_rect.h"

#include <utility>

#include "engine/render/drawable.h"

namespace NerioGame {

REGISTER_TYPE(UIEffectClipRect);

void UIEffectClipRect::LateUpdate()
{
    auto corners = m_ScrollView->WorldCorners();
    Vec4 now{Vec2(corners[0]), Vec2(corners[2])};
    // Stores the new rectangle and compares the old one in one step, so the renderers are only
    // gone through after a change.
    if (now == std::exchange(clipRect, now)) return;
    for (Renderer* renderer : Owner().GetAllBelow<Renderer>()) renderer->OwnMaterial().SetVector("_ClipRect", now);
}

} // namespace NerioGame
