#pragma once

#include <optional>

#include "engine/core/action.h"
#include "game/dressup/chapters/dress_up_chapter_config_model.h"
#include "game/dressup/chapters/dress_up_task_item.h"
#include "game/framework/prelude.h"
#include "game/framework/singleton.h"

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

// Stands for the directory of stories: there is nothing to list yet.
struct StoryDirectoryModel : Singleton<StoryDirectoryModel>
{
    int ReplayChapterId = -1; // a chapter that is seen again
    std::optional<DressUpChapterConfigModel> LoadReplayChapterConfig() const { return {}; }
    bool IsDirectoryChapter(int /*chapterId*/) const { return false; }
    void RebuildCharacterTypeList() {}
};

} // namespace NerioGame
