#pragma once

#include "engine/tween/tween.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Shakes its object for as long as it is shown.
class RedPackShake : public Component
{
    FIELDS(RedPackShake, Component)
protected:
    void Activated() override;
    void Deactivated() override { shaking.Kill(); }

private:
    Tween shaking;
};

} // namespace NerioGame
