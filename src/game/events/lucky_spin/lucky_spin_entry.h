#pragma once

#include "engine/core/fields.h"
#include "game/framework/listening.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// The wheel's button at home, with a dot while the player can pay for a spin.
class LuckySpinEntry : public Component
{
    FIELDS(LuckySpinEntry, Component, redDot)
    ACTIONS(Click)
public:
    void Click();

protected:
    void Created() override;
    void Destroyed() override { listening.End(); }

private:
    void RefreshDot();

    Ref<Object> redDot;
    Listening listening;
};

} // namespace NerioGame
