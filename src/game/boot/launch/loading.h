#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// In a scene that only leads on: straight into a level.
class Loading : public Component
{
    FIELDS(Loading, Component)
protected:
    void Started() override;
};

} // namespace NerioGame
