#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/events.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Tells the code, and before it whatever the template names, of clicks and presses on any element.
class UGUIEventListener : public Component, public PointerClickHandler, public PointerDownHandler
{
    FIELDS(UGUIEventListener, Component, click, down)
public:
    static UGUIEventListener& Get(Object& go) { return *go.GetOrAdd<UGUIEventListener>(); }

    Action<Object&> onClick;
    Action<Object&> onEnter; // at the press

    void OnPointerClick(const PointerEvent& event) override;
    void OnPointerDown(const PointerEvent& event) override;

private:
    Action<> click, down;
};

} // namespace NerioGame
