/*
 * Finds the buttons and toggles that a finger could press now, by testing what a touch at the
 * middle of each one would hit.
 */
#include "tests/harness/game/buttons.h"

#include "engine/core/scene.h"
#include "engine/render/screen.h"
#include "engine/ui/button.h"
#include "engine/ui/toggle.h"
#include "tests/harness/game/touch.h"

namespace NerioGame {

using namespace engine;

static bool IsOnScreen(Vec2 point)
{
    // The far edges are outside: on a screen 1080 wide, x may be 1079.9 but not 1080.
    return point.x >= 0 && point.y >= 0 && point.x < Screen::Width() && point.y < Screen::Height();
}

static std::vector<Object*> Pressable(const Object& root)
{
    std::vector<Object*> found;
    for (Button* button : root.GetAllBelow<Button>()) found.push_back(&button->Owner());
    for (Toggle* toggle : root.GetAllBelow<Toggle>()) found.push_back(&toggle->Owner());
    return found;
}

std::vector<ButtonOnScreen> ButtonsInReach()
{
    std::vector<ButtonOnScreen> buttons;
    for (Object* root : Scenes::Roots()) {
        for (Object* object : Pressable(*root)) {
            if (!object->GetAbove<Canvas>() || !object->Rect()) continue;
            Vec2 middle = MiddleOf(*object);
            // If something else lies on top, the touch hits that instead, and the button is left
            // out.
            auto touched = IsOnScreen(middle) ? TouchedAt(middle) : nullptr;
            if (touched && touched->IsBelow(*object)) buttons.push_back({object->Name(), middle});
        }
    }
    return buttons;
}

} // namespace NerioGame
