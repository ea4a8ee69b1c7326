#pragma once

#include "engine/core/action.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// Stands for the prompt for a newer version of the app: nobody is asked yet, so the start goes on at once.
struct NewVersionDialog
{
    static void Show(const Action<>& closed) { closed(); }
};

} // namespace NerioGame
