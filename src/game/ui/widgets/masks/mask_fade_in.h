#pragma once

#include "engine/core/fields.h"

namespace NerioGame {

// Fades the dim image on its object in each time it is shown.
class MaskFadeIn : public engine::Component
{
    FIELDS(MaskFadeIn, Component)
protected:
    void Activated() override;
};

} // namespace NerioGame
