/*
 * Writes the outline's settings to the sprite's own material on activation and again in each
 * LateUpdate, so that changed fields take effect without a call. Deactivation goes the same way,
 * but switches the outline off and takes the margin back to 0.
 */
#include "game/ui/widgets/effects/sprite_outline.h"

namespace NerioGame {

REGISTER_TYPE(SpriteOutline);

void SpriteOutline::Activated()
{
    spriteRenderer = Get<SpriteRenderer>();
    UpdateOutline(true);
}

void SpriteOutline::Deactivated()
{
    UpdateOutline(false);
}

void SpriteOutline::UpdateOutline(bool outline)
{
    // Without a sprite there is no uv box to read, so the material stays as it was.
    if (!spriteRenderer || !spriteRenderer->GetSprite()) return;
    spriteRenderer->margin = outline ? static_cast<float>(outlineSize) : 0; // pictures are trimmed to their last texel
    Material& material = spriteRenderer->OwnMaterial();
    const Box& part = spriteRenderer->GetSprite()->uv;
    material.SetFloat("_Outline", outline ? 1 : 0);
    material.SetColor("_OutlineColor", color);
    material.SetFloat("_OutlineSize", static_cast<float>(outlineSize));
    material.SetVector("_Rect", {part.Left(), part.Bottom(), part.Right(), part.Top()}); // its neighbours get none
}

} // namespace NerioGame
