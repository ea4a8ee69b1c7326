#pragma once

#include <cstdint>
#include <optional>

#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/framework/prelude.h"

namespace NerioGame {

struct NextStory
{
    // Pays for the task that unlocks it, if there is one, and goes there. False when nothing begins.
    static bool Begin(const std::optional<DressUpTaskItem>& task);
    // Behind a letter that waits for the chapter's talks. `replayChapter`: -1 unless it is seen again.
    static void Show(int32_t chapter, int32_t replayChapter = -1);
};

} // namespace NerioGame
