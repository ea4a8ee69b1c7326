#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/render/drawable.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Moves the texture across what is drawn on the same object, by the same step in each frame.
class KQ_Uv_Aniamtion : public Component
{
    FIELDS(KQ_Uv_Aniamtion, Component, x1speed, y1speed)
public:
    float x1speed = 0, y1speed = 0; // textures in a second of the fixed step

protected:
    void Started() override { uvOffset = Vec2(0); }

private:
    void Update() override;

    Vec2 uvOffset{0};
};

} // namespace NerioGame
