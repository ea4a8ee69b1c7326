#pragma once

#include "engine/core/action.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What the dialog about wins in a row opens with
struct LevelGoalRecord
{
    Action<> onClose, onPlay;
};

} // namespace NerioGame
