#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Lets its element tremble without end.
class UIShake : public Component
{
    FIELDS(UIShake, Component)
protected:
    void Activated() override;
};

} // namespace NerioGame
