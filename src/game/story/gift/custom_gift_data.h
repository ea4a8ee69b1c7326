#pragma once

#include "engine/core/action.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What the dialog of the story's gift opens with
struct CustomGiftData
{
    int source = 0;
    Action<> OnCloseCallBack;
};

} // namespace NerioGame
