#pragma once

#include <memory>

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/core/routine.h"
#include "engine/render/material.h"
#include "engine/render/texture.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// A soft light behind the picture on its object: a sibling that shows the picture's shape on a larger ground.
class GlowEffect : public Component
{
    FIELDS(GlowEffect, Component, glowRange, glowSize, glowStrength, autoGeneral, glowColor)
public:
    float glowRange = 5; // by how much the glow's picture is larger than the image, in units of 10 pixels
    float glowSize = 1.5f, glowStrength = 0.5f;
    Color glowColor;
    bool autoGeneral = true; // makes the glow by itself at the start

    void GenerateGlowObject(); // once
    void ForceGenerate();      // anew, after the picture has changed
    void Clear();
    void UpdateEffect(); // after size, strength or colour have changed
    static std::shared_ptr<Texture> GetTextureFromSprite(const Sprite& sourceSprite);

protected:
    void Started() override;

private:
    std::shared_ptr<Texture> OnBlackGround(const Texture& picture) const;
    Routine GenerateInTurn();

    std::shared_ptr<Material> material;
    Ref<Object> glowObject;
};

} // namespace NerioGame
