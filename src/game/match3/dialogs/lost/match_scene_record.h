#pragma once

#include "game/framework/prelude.h"

namespace NerioGame {

// What the offer of more moves opens with
struct MatchSceneRecord
{
    Action<> onClose; // the player gives the level up
};

} // namespace NerioGame
