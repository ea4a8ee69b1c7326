#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"

namespace engine {
class Image;
}

namespace NerioGame {

// The wardrobe's doors, shown while it opens or closes.
class WardrobeTransitionCanvas : public engine::Component
{
    FIELDS(WardrobeTransitionCanvas, Component, enterObj, outOBj, sliders)
public:
    void UpdateShow(bool showEnter); // once for each copy

private:
    engine::Ref<engine::Object> enterObj, outOBj;
    engine::Ref<engine::Image> sliders; // fills up meanwhile
};

} // namespace NerioGame
