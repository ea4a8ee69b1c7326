#pragma once

#include <string>

#include "engine/core/action.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What the dialog before a level opens with
struct LevelGoalDialogData
{
    int levelNum = 0;
    std::string source;
    Action<> playAction, closeAction;
};

} // namespace NerioGame
