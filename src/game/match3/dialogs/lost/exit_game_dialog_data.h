#pragma once

#include "game/framework/prelude.h"

namespace NerioGame {

// What the question whether to leave a level opens with
struct ExitGameDialogData
{
    int levelNum = 0;
    int levelType = 0;     // 1 is a bonus level
    Action<> ConfirmBlock; // the player leaves
};

} // namespace NerioGame
