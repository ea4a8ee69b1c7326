#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/events.h"

namespace NerioGame {

// Hands a click on to what lies under its element.
class UITouchPenetrate : public engine::Component, public engine::PointerClickHandler
{
    FIELDS(UITouchPenetrate, Component, PenetrateOneLayer)
public:
    bool PenetrateOneLayer = true; // only to the next one

    void OnPointerClick(const engine::PointerEvent& event) override
    {
        PassEvent(event, &engine::EventSystem::SendClick);
    }

    using Send = bool (*)(engine::Object&, const engine::PointerEvent&); // `EventSystem::SendDown` and its like
    void PassEvent(const engine::PointerEvent& data, Send function);
};

} // namespace NerioGame
