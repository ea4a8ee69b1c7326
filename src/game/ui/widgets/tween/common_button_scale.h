#pragma once

#include "engine/core/fields.h"
#include "engine/ui/button.h"

namespace NerioGame::Common {

// Shrinks the button on its object softly while it is held, in place of the button's own quick press.
class ButtonScale : public engine::Component, public engine::PointerDownHandler, public engine::PointerUpHandler
{
    FIELDS(ButtonScale, Component)
public:
    void OnPointerDown(const engine::PointerEvent&) override { OnPressDown(); }
    void OnPointerUp(const engine::PointerEvent&) override { OnPressUp(); }

protected:
    void Started() override;

private:
    void OnPressDown();
    void OnPressUp();

    engine::Ref<engine::Button> button;
    engine::Vec3 restScale{0}; // as it was at the first press
};

} // namespace NerioGame::Common
