#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"

namespace NerioGame {

// Lets its element tremble without end.
class UIShake : public engine::Component
{
    FIELDS(UIShake, Component)
protected:
    void Activated() override;
};

} // namespace NerioGame
