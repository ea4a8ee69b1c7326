#pragma once

#include <cstdint>

#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What the small games that tasks lead to are opened with. `closeAction` comes when the change has played, and
// `ConfirmBlock` when the dialog closes.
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
