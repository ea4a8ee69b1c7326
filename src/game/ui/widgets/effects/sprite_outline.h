#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/render/sprite_renderer.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Draws a line around the sprite on the same object, whose material is "outline".
class SpriteOutline : public Component
{
    FIELDS(SpriteOutline, Component, color, outlineSize)
public:
    Color color;
    int outlineSize = 1; // texels

protected:
    void Activated() override;
    void Deactivated() override;

private:
    void LateUpdate() override { UpdateOutline(true); } // its sprite may be another one by now
    void UpdateOutline(bool outline);

    Ref<SpriteRenderer> spriteRenderer;
};

} // namespace NerioGame
