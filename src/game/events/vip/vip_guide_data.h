#pragma once

#include "engine/core/action.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What an invitation to a club may be opened with
struct VipGuideData
{
    Action<> onClose; // the player has declined
};

} // namespace NerioGame
