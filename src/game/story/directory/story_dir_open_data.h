#pragma once

#include <optional>

#include "engine/core/action.h"
#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/framework/prelude.h"

namespace NerioGame {

// What the directory opens with
struct StoryDirOpenData
{
    enum : int
    {
        FromHome = 1,
        FromTask,
        FromBottomBar
    };
    int Source = FromHome;
    Action<> OnCloseCallback;
    std::optional<DressUpTaskItem> TaskItem; // a task that unlocks the next story; it is paid for there
    Action<> OnPlayCallback;                 // that story begins
};

} // namespace NerioGame
