#pragma once

#include <cstdint>
#include <string>

#include "game/framework/singleton.h"

namespace NerioGame {

// Where in the story the player is, for analytics and developers. It keeps the last part's values once that has ended.
struct StoryContext : Singleton<StoryContext>
{
    int32_t ChapterId = 0;
    int32_t ChapterNumber = 0; // how many chapters were entered so far
    int32_t LineId = 0;
    int32_t LineSequence = 0; // the chapter's place on its line
    std::string StoryId;
    int32_t SceneIndex = 0, TalkIndex = 0; // from 1
    int32_t Order = 0;                     // talks shown since the part began
};

} // namespace NerioGame
