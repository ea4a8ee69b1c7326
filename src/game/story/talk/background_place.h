#pragma once

#include "engine/core/math.h"
#include "game/framework/prelude.h"
#include "game/story/model/story_scene.h"

namespace NerioGame {

// Where a background lies that is larger than the screen.
struct BackgroundPlace
{
    SceneBackgroundPosition side = SceneBackgroundPosition::Middle; // whose edge is seen
    float offsetRatio = 1;                                          // 1: right to that edge
    float zoom = 1;                                                 // 2 draws it at half its size
    Vec2 pivot{0.5f};                                               // fraction of the picture

    float Scale() const { return zoom > 0 ? 1 / zoom : 1; }
    Vec2 Position(Vec2 size, float canvasWidth) const;
};

} // namespace NerioGame
