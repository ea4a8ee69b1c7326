#include "tests/harness/game/buttons.h"

#include "engine/core/rectangle.h"
#include "engine/core/scene.h"
#include "engine/ui/button.h"
#include "engine/ui/canvas.h"
#include "engine/ui/screen_points.h"

namespace NerioGame {

using namespace engine;

std::vector<ButtonOnScreen> ButtonsInReach()
{
    std::vector<ButtonOnScreen> buttons;
    for (Object* root : Scenes::Roots()) {
        for (Button* button : root->GetAllBelow<Button>()) {
            Object& object = button->Owner();
            auto canvas = object.GetAbove<Canvas>();
            if (!canvas || !object.Rect()) continue;
            Vec3 middle = object.ToWorld(Vec3(object.Rect()->Local().Centre(), 0));
            Vec2 point = WorldToScreen(middle, canvas->GetCamera());
            std::vector<PointerHit> hits;
            Canvas::AddHits(point, hits);
            if (!hits.empty() && hits.front().object->IsBelow(object)) buttons.push_back({object.Name(), point});
        }
    }
    return buttons;
}

} // namespace NerioGame
