#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Stands in a scene that does nothing but lead into a level.
class Loading : public Component
{
    FIELDS(Loading, Component)
protected:
    void Started() override;
};

} // namespace NerioGame
