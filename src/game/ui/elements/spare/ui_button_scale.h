/*
 * Declares an element that reacts to press and release by its scale alone.
 */
#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "engine/ui/events.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Shrinks its element under the finger.
class UIButtonScale : public Component, public PointerDownHandler, public PointerUpHandler
{
    FIELDS(UIButtonScale, Component, minScaler)
public:
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;

protected:
    // Noted once: a scale that other code sets later is lost at the next release.
    void Created() override { initScale = Owner().LocalScale(); }

private:
    // A factor on the first scale, so 0.9 turns 2 into 1.8.
    float minScaler = 0.9f;
    Vec3 initScale{1};
};

} // namespace NerioGame
