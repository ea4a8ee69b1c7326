#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace engine {
class Image;
}

namespace NerioGame {

// The wardrobe's doors, shown while it opens or closes.
class WardrobeTransitionCanvas : public Component
{
    FIELDS(WardrobeTransitionCanvas, Component, enterObj, outOBj, sliders, shut)
public:
    void UpdateShow(bool showEnter); // once for each copy
    bool IsShut() const { return shut->IsActive(); }

private:
    Ref<Object> enterObj, outOBj;
    Ref<Image> sliders; // fills up meanwhile
    Ref<Object> shut;   // behind the doors, once they touch
};

} // namespace NerioGame
