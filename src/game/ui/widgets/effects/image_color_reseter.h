#pragma once

#include "engine/core/component.h"
#include "engine/core/fields.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Marks an image whose look nobody has settled yet. None may reach the game.
class ImageColorReseter : public Component
{
    FIELDS(ImageColorReseter, Component)
protected:
    void Started() override;
};

} // namespace NerioGame
