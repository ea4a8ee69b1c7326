#pragma once

#include <optional>

#include "game/dressup/chapters/dress_up_chapter_config_model.h"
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
    int source = 0;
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
