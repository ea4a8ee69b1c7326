#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Shows the dressed figure of the present talk on the picture of its object.
class UndertakeView : public Component
{
    FIELDS(UndertakeView, Component)
protected:
    void Activated() override;
};

} // namespace NerioGame
