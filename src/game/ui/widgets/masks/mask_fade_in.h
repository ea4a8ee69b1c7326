#pragma once

#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Fades the dim image on its object in each time it is shown.
class MaskFadeIn : public Component
{
    FIELDS(MaskFadeIn, Component)
protected:
    void Activated() override;
};

} // namespace NerioGame
