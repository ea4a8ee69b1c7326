#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/events.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Hands a click on to what lies under its element.
class UITouchPenetrate : public Component, public PointerClickHandler
{
    FIELDS(UITouchPenetrate, Component, PenetrateOneLayer)
public:
    bool PenetrateOneLayer = true; // only to the next one

    void OnPointerClick(const PointerEvent& event) override { PassEvent(event, &EventSystem::SendClick); }

    using Send = bool (*)(Object&, const PointerEvent&); // `EventSystem::SendClick` and its like
    void PassEvent(const PointerEvent& data, Send function);
};

} // namespace NerioGame
