#pragma once

#include <cstdint>

#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What the small games open with. Mind the names: `closeAction` comes when the animation has played, `ConfirmBlock`
// when the dialog has closed.
struct SpecialTaskCommonDlgData
{
    Ptr<DRTasks> task;
    Action<> ConfirmBlock, closeAction;
};

struct DifferClickTaskCommonDialogData
{
    Ptr<DRTasks> task;
    Action<> ConfirmBlock, closeAction;
    int32_t SpineId = 0;
    bool SpineNeedShowFinger = true;
};

struct PumpkinDialogData
{
    DressUpTaskItem task;
    Action<> ConfirmBlock, closeAction;
};

struct NailArtDlgData
{
    DressUpTaskItem task;
    Action<> ConfirmBlock;
};

} // namespace NerioGame
