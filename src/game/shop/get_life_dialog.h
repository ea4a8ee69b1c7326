#pragma once

#include "engine/core/action.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Stands for the dialog that offers lives: what it opens with is all there is yet.
struct GetLifeDialog
{
    struct Data
    {
        int source_type = 0;
        bool playAfterWatchAd = false;
        Action<> PlayAction, CloseAction;
    };
};

} // namespace NerioGame
