#pragma once

#include <cstdint>

#include "game/framework/prelude.h"

namespace NerioGame {

// What the dialog that books a dinner is opened with.
struct BookDinnerDialogData
{
    Action<> ConfirmBlock;
    int32_t dinnerProcessType = 0; // the step; 0: none
};

} // namespace NerioGame
