/*
 * Measures the root canvas once, on construction; later changes of the screen need a new one.
 */
#include "game/story/widgets/screen_room.h"

#include "engine/ui/canvas.h"

namespace NerioGame {

ScreenRoom::ScreenRoom(const engine::Component& element)
{
    engine::Canvas& root = element.GetAbove<engine::Canvas>()->Root();
    // 1920 pixels at a scale factor of 2 are 960 units.
    size = root.PixelRect().Size() / root.ScaleFactor();
    auto scaler = root.Get<engine::CanvasScaler>();
    reference = scaler ? scaler->Reference() : size;
}

} // namespace NerioGame
