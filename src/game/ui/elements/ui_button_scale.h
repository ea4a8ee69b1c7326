/*
 * Records the element's scale at creation and takes part in presses and releases through the two
 * pointer handlers.
 */
#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/events.h"

namespace NerioGame {

// Shrinks its element under the finger.
class UIButtonScale : public engine::Component, public engine::PointerDownHandler, public engine::PointerUpHandler
{
    FIELDS(UIButtonScale, Component, minScaler)
public:
    void OnPointerDown(const engine::PointerEvent& event) override;
    void OnPointerUp(const engine::PointerEvent& event) override;

protected:
    // Read once, so a scale that other code sets later doesn't reach `initScale` here.
    void Created() override { initScale = Owner().LocalScale(); }

private:
    float minScaler = 0.9f;
    engine::Vec3 initScale{1};
};

} // namespace NerioGame
