#pragma once

#include "game/framework/singleton.h"

namespace NerioGame {

// Stands for the directory of stories: there is nothing to list yet.
struct StoryDirectoryModel : Singleton<StoryDirectoryModel>
{
    int ReplayChapterId = -1; // a chapter that is seen again
    bool IsDirectoryChapter(int /*chapterId*/) const { return false; }
    void RebuildCharacterTypeList() {}
};

} // namespace NerioGame
