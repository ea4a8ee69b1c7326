#pragma once

#include "engine/core/fields.h"
#include "engine/ui/button.h"
#include "game/framework/prelude.h"

namespace NerioGame::Common {

// Shrinks the button on its object softly while it is held, in place of the button's own quick press.
class ButtonScale : public Component, public PointerDownHandler, public PointerUpHandler
{
    FIELDS(ButtonScale, Component)
public:
    void OnPointerDown(const PointerEvent&) override { OnPressDown(); }
    void OnPointerUp(const PointerEvent&) override { OnPressUp(); }

protected:
    void Started() override;

private:
    void OnPressDown();
    void OnPressUp();

    Ref<Button> button;
    Vec3 restScale{0}; // as it was at the first press
};

} // namespace NerioGame::Common
