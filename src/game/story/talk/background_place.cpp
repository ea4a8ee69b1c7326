#include "game/story/talk/background_place.h"

namespace NerioGame {

Vec2 BackgroundPlace::Position(Vec2 size, float canvasWidth) const
{
    // Scaling about a pivot off the centre moves the picture. With scale 0.5, pivot x 0 and width
    // 2000 that is 0.5 * 0.5 * 2000 = 500.
    Vec2 position = (1 - Scale()) * (Vec2(0.5f) - pivot) * size;
    float shift = (size.x - canvasWidth) / 2 * offsetRatio;
    if (side == SceneBackgroundPosition::Left) position.x += shift;
    if (side == SceneBackgroundPosition::Right) position.x -= shift;
    return position;
}

} // namespace NerioGame
