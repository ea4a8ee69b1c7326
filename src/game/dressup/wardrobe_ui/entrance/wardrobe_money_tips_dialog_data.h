#pragma once

#include "engine/core/action.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What the dialog opens with that says where money comes from
struct WardrobeMoneyTipsDialogData
{
    Action<> action; // when the player goes there
};

} // namespace NerioGame
