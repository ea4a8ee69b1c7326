#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/events.h"

namespace NerioGame {

// Tells the code, and before it whatever the template names, of clicks and presses on any element.
class UGUIEventListener : public engine::Component,
                          public engine::PointerClickHandler,
                          public engine::PointerDownHandler
{
    FIELDS(UGUIEventListener, Component, click, down)
public:
    static UGUIEventListener& Get(engine::Object& go) { return *go.GetOrAdd<UGUIEventListener>(); }

    engine::Action<engine::Object&> onClick;
    engine::Action<engine::Object&> onEnter; // at the press

    void OnPointerClick(const engine::PointerEvent& event) override;
    void OnPointerDown(const engine::PointerEvent& event) override;

private:
    engine::Action<> click, down;
};

} // namespace NerioGame
