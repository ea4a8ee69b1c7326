#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/render/sprite_renderer.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Lets a piece of the board glow.
class ChangeOutline : public Component
{
    FIELDS(ChangeOutline, Component, renderer, image, brightColor)
public:
    void SetOutline(bool isEnable);
    void PutImageBack(); // on the material of the piece

    Ref<SpriteRenderer> renderer;
    Ptr<Texture> image;
    Color brightColor;

protected:
    void Activated() override;

private:
    bool isShining = false;
};

} // namespace NerioGame
