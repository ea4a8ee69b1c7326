#include "tests/harness/game/buttons.h"

#include "engine/core/scene.h"
#include "engine/ui/button.h"
#include "tests/harness/game/touch.h"

namespace NerioGame {

using namespace engine;

std::vector<ButtonOnScreen> ButtonsInReach()
{
    std::vector<ButtonOnScreen> buttons;
    for (Object* root : Scenes::Roots()) {
        for (Button* button : root->GetAllBelow<Button>()) {
            Object& object = button->Owner();
            if (!object.GetAbove<Canvas>() || !object.Rect()) continue;
            Vec2 middle = MiddleOf(object);
            auto touched = TouchedAt(middle);
            if (touched && touched->IsBelow(object)) buttons.push_back({object.Name(), middle});
        }
    }
    return buttons;
}

} // namespace NerioGame
